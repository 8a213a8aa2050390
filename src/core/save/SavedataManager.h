// The framework's own store: the account, versions of downloads and the like. What the game remembers goes through the
// SaveDataManager. This one maps richer values onto the numbers and texts of the Preferences. Later versions read what
// it wrote, so these forms stay as they are:
//     bool            1 or 0
//     int64           two numbers, under the key with "_lowBits" and with "_highBits"; nothing under the key itself
//     numeric array   Base64 of a type byte and the little-endian numbers; a single vector or colour is a float array
//     bool array      Base64 of a type byte, the count and the bits, lowest first
//     string array    Base64 of a type byte and each text's length in UTF-16 units, then "|" and the texts joined
#pragma once

#include "core/save/eSaveKey.h"
#include "engine/scene/Component.h"

#include <cstring>

class SavedataManager final : public Component {
public:
    // A missing key gives `otherwise`.
    int GetInt(const SaveKey& key, int otherwise = 0) const;
    int64_t GetLong(const SaveKey& key, int64_t otherwise = 0) const;
    bool GetBool(const SaveKey& key, bool otherwise = false) const { return GetInt(key, otherwise) != 0; }
    float GetFloat(const SaveKey& key, float otherwise = 0) const;
    std::string GetString(const SaveKey& key, const std::string& otherwise = {}) const;
    Vector2 GetVector2(const SaveKey& key, Vector2 otherwise = {}) const { return GetFloats(key, otherwise); }
    Vector3 GetVector3(const SaveKey& key, Vector3 otherwise = {}) const { return GetFloats(key, otherwise); }
    Quaternion GetQuaternion(const SaveKey& key, Quaternion otherwise = {}) const { return GetFloats(key, otherwise); }
    Color GetColor(const SaveKey& key, Color otherwise = {}) const { return GetFloats(key, otherwise); }

    void SetInt(const SaveKey& key, int value);
    void SetLong(const SaveKey& key, int64_t value);
    void SetBool(const SaveKey& key, bool value) { SetInt(key, value); }
    void SetFloat(const SaveKey& key, float value);
    void SetString(const SaveKey& key, const std::string& value);
    void SetVector2(const SaveKey& key, Vector2 v) { SetFloatArray(key, {v.x, v.y}); }
    void SetVector3(const SaveKey& key, Vector3 v) { SetFloatArray(key, {v.x, v.y, v.z}); }
    void SetQuaternion(const SaveKey& key, Quaternion q) { SetFloatArray(key, {q.x, q.y, q.z, q.w}); }
    void SetColor(const SaveKey& key, Color c) { SetFloatArray(key, {c.r, c.g, c.b, c.a}); }

    // GetFloatArray(key, otherwise, defaultSize) and SetFloatArray(key, values), and so on. A missing key gives
    // `defaultSize` times `otherwise`; an array of another type reads as empty.
#define STORED_ARRAY(Type, Name, typeByte)                                                                             \
    List<Type> Get##Name##Array(const SaveKey& key, Type otherwise = {}, int defaultSize = 0) const                    \
    {                                                                                                                  \
        return HasKey(key) ? GetNumbers<Type>(key, typeByte) : List<Type>(defaultSize, otherwise);                     \
    }                                                                                                                  \
    void Set##Name##Array(const SaveKey& key, const List<Type>& values) { SetNumbers(key, typeByte, values); }
    STORED_ARRAY(float, Float, 0)
    STORED_ARRAY(int, Int, 1)
    STORED_ARRAY(Vector2, Vector2, 4)
    STORED_ARRAY(Vector3, Vector3, 5)
    STORED_ARRAY(Quaternion, Quaternion, 6)
    STORED_ARRAY(Color, Color, 7)
#undef STORED_ARRAY
    List<bool> GetBoolArray(const SaveKey& key, bool otherwise = false, int defaultSize = 0) const;
    void SetBoolArray(const SaveKey& key, const List<bool>& values);
    List<std::string> GetStringArray(const SaveKey& key, const std::string& otherwise = {}, int defaultSize = 0) const;
    bool SetStringArray(const SaveKey& key, const List<std::string>& values);   // false: one is longer than 255 units

    bool HasKey(const SaveKey& key) const;   // neither this
    void DeleteKey(const SaveKey& key);      // nor this sees an int64
    void DeleteLong(const SaveKey& key);
    void DeleteAll();

    // Setting changes only the memory. False when the disk is full, say; nothing is lost then, and the next call tries
    // again.
    bool Save();

    // Whether what is saved will be there the next time.
    bool ReadWriteCheck();

private:
    void Start() override;

    // The bytes behind the type byte; none when the type is another one.
    std::string GetRecord(const SaveKey& key, char typeByte) const;
    void SetRecord(const SaveKey& key, char typeByte, const void* bytes, size_t size);

    template <class T>
    List<T> GetNumbers(const SaveKey& key, char typeByte) const
    {
        std::string bytes = GetRecord(key, typeByte);
        List<T> values(bytes.size() % sizeof(T) ? 0 : static_cast<int>(bytes.size() / sizeof(T)));
        if (!values.IsEmpty())
            std::memcpy(&values[0], bytes.data(), bytes.size());
        return values;
    }
    template <class T>
    void SetNumbers(const SaveKey& key, char typeByte, const List<T>& values)
    {
        SetRecord(key, typeByte, values.IsEmpty() ? nullptr : &values[0], values.Count() * sizeof(T));
    }

    template <class T>
    T GetFloats(const SaveKey& key, T otherwise) const
    {
        if (!HasKey(key))
            return otherwise;
        List<float> numbers = GetFloatArray(key);
        T value;
        if (numbers.Count() * sizeof(float) >= sizeof(T))
            std::memcpy(&value, &numbers[0], sizeof(T));
        return value;
    }
};
