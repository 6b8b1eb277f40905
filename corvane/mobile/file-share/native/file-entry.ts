/** A file on the phone. */
export interface FileEntry {
  name: string;
  /** Where a user finds it. */
  fullPath: string;
  /** The address for other applications and plugins. */
  nativeURL: string;
}
