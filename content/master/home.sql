-- On their pictures, characters say the same as their figures do. A picture's id is that of the unit, and 30.
INSERT INTO unit_comments (unit_id, voice_id, description)
    SELECT unit_id + 30, voice_id, description FROM unit_comments ORDER BY id;
