import { Injectable } from '@angular/core';
import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import { defer, from, Observable, switchMap } from 'rxjs';

import { numberFileName } from '../file-name.utils';
import { FileEntry } from './file-entry';

/** A folder in the app's cache for files of the signed-in user. */
export const userFiles = 'user-files';

/** Stores the user's files until the log-out, and copies files to the phone's documents. */
@Injectable({ providedIn: 'root' })
export class FileSystemService {
  /** Copies are made one after the other, as two at once would find the same free name. */
  private _copying: Promise<unknown> = Promise.resolve();

  /** The entry of a cached file. The file needn't exist yet. */
  getCacheEntry(name: string): Observable<FileEntry> {
    return defer(async () => {
      await Filesystem.mkdir({ path: userFiles, directory: Directory.Cache, recursive: true }).catch(() => undefined);
      return toEntry(name, (await Filesystem.getUri(inCache(name))).uri);
    });
  }

  /** Caches a file that the app has created itself, from its Base64. */
  writeCacheFile(name: string, data: string): Observable<FileEntry> {
    return this.getCacheEntry(name).pipe(switchMap((file) => Filesystem.writeFile({ ...inCache(name), data }).then(() => file)));
  }

  /** Fails when there is no such file. */
  getCacheFile(name: string): Observable<FileEntry> {
    return from(Filesystem.stat(inCache(name)).then(({ uri }) => toEntry(name, uri)));
  }

  /** The text of a file of at most `limit` bytes. Empty when the file is longer or isn't a text. */
  readShortText(file: FileEntry, limit: number): Observable<string> {
    return from(readShortText(file.name, limit).catch(() => ''));
  }

  /**
   * Copies a cached file into a folder of the phone's documents, which is made when it is missing. A file that the user has saved there
   * under the same name stays: the copy gets a number.
   */
  copyToDocuments(file: FileEntry, folder: string): Observable<FileEntry> {
    const copying = this._copying.then(() => copyToDocuments(file, folder));
    this._copying = copying.catch(() => undefined);
    return from(copying);
  }
}

/** Called at the log-out: deletes all files that the user has opened. */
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

async function copyToDocuments(file: FileEntry, folder: string): Promise<FileEntry> {
  // The plugin fails when the folder already exists. When it really couldn't be created, the copy fails.
  await Filesystem.mkdir({ path: folder, directory: Directory.Documents, recursive: true }).catch(() => undefined);
  const name = await findFreeName(file.name, folder);
  const { uri } = await Filesystem.copy({
    from: inCache(file.name).path,
    directory: Directory.Cache,
    to: `${folder}/${name}`,
    toDirectory: Directory.Documents,
  });
  return { name, fullPath: `/Documents/${folder}/${name}`, nativeURL: uri };
}

async function findFreeName(wanted: string, folder: string): Promise<string> {
  const isTaken = (name: string) =>
    Filesystem.stat({ path: `${folder}/${name}`, directory: Directory.Documents }).then(
      () => true,
      () => false,
    );
  let name = wanted;
  for (let number = 2; await isTaken(name); number++) name = numberFileName(wanted, number);
  return name;
}

function toEntry(name: string, uri: string): FileEntry {
  return { name, fullPath: `/${name}`, nativeURL: uri };
}
