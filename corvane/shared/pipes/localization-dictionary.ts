/** The texts of one module by their keys. Modules provide theirs under this class with `multi`. */
export abstract class LocalizationDictionary {
  abstract readonly Type: string;
  abstract getValue(key: string): string;
}
