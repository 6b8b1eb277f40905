import { Injectable } from '@angular/core';
import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import { defer, from, Observable, switchMap } from 'rxjs';

import { FileEntry } from './file-entry';

/** Within the application's cache: whatever is in it belongs to the signed-in user. */
export const userFiles = 'user-files';

/** The files that the application keeps for its user, until the log-out, and the phone's documents. */
@Injectable({ providedIn: 'root' })
export class FileSystemService {
  /** The entry of a kept file, also of one that is still to come. */
  getCacheEntry(name: string): Observable<FileEntry> {
    return defer(async () => {
      await Filesystem.mkdir({ path: userFiles, directory: Directory.Cache, recursive: true }).catch(() => undefined);
      return toEntry(name, (await Filesystem.getUri(inCache(name))).uri);
    });
  }

  /** Keeps a file that the application has made itself, from its Base64. */
  writeCacheFile(name: string, data: string): Observable<FileEntry> {
    return this.getCacheEntry(name).pipe(switchMap((file) => Filesystem.writeFile({ ...inCache(name), data }).then(() => file)));
  }

  /** Fails when there is no such file. */
  getCacheFile(name: string): Observable<FileEntry> {
    return from(Filesystem.stat(inCache(name)).then(({ uri }) => toEntry(name, uri)));
  }

  /** The text of a file that is no longer than `limit` bytes; empty for a longer one and for one that holds no text. */
  readShortText(file: FileEntry, limit: number): Observable<string> {
    return from(readShortText(file.name, limit).catch(() => ''));
  }

  /** Copies a cached file into a folder of the phone's documents, which is made when it is missing. */
  copyToDocuments(file: FileEntry, folder: string): Observable<FileEntry> {
    return from(copyToDocuments(file, folder));
  }
}

/** The user has left the phone: nothing that they have opened stays on it. */
export async function forgetUserFiles(): Promise<void> {
  await Filesystem.rmdir({ path: userFiles, directory: Directory.Cache, recursive: true }).catch(() => undefined);
}

function inCache(name: string): { path: string; directory: Directory } {
  return { path: `${userFiles}/${name}`, directory: Directory.Cache };
}

async function readShortText(name: string, limit: number): Promise<string> {
  const file = inCache(name);
  const { size } = await Filesystem.stat(file);
  if (size > limit) return '';
  const { data } = await Filesystem.readFile({ ...file, encoding: Encoding.UTF8 });
  return String(data);
}

async function copyToDocuments({ name }: FileEntry, folder: string): Promise<FileEntry> {
  // The plugin refuses to make a folder that is there already; if it is not, the copy fails.
  await Filesystem.mkdir({ path: folder, directory: Directory.Documents, recursive: true }).catch(() => undefined);
  const { uri } = await Filesystem.copy({
    from: inCache(name).path,
    directory: Directory.Cache,
    to: `${folder}/${name}`,
    toDirectory: Directory.Documents,
  });
  return { name, fullPath: `/Documents/${folder}/${name}`, nativeURL: uri };
}

function toEntry(name: string, uri: string): FileEntry {
  return { name, fullPath: `/${name}`, nativeURL: uri };
}
