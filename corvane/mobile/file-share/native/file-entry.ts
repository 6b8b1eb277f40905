/** A file on the phone. */
export interface FileEntry {
  name: string;
  /** The path by which the user finds the file. */
  fullPath: string;
  /** The address by which other apps and plugins open the file. */
  nativeURL: string;
}
