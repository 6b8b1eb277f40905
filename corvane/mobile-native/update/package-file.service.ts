import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { FileViewer } from '@capacitor/file-viewer';
import { Directory, Filesystem } from '@capacitor/filesystem';

import { signaturePlugin } from './check-update.service';

/** Checks natively whether the package has the same signer as the installed app. */
interface ApkSignaturePlugin {
  verify(options: { path: string }): Promise<{ isSameSigner: boolean }>;
}

export interface DownloadProgress {
  lengthComputable: boolean;
  loaded: number;
  total: number;
}

/** A running download. */
export interface PackageTransfer {
  readonly done: Promise<void>;
  abort(): void;
}

const signature = registerPlugin<ApkSignaturePlugin>(signaturePlugin);

/** Downloads, checks and installs a package in the app's cache folder. */
@Injectable({ providedIn: 'root' })
export class PackageFileService {
  /** The plugin can't stop a download. After `abort` it goes on in the background, and its file is removed at the end. */
  download(url: string, name: string, onProgress: (progress: DownloadProgress) => void): PackageTransfer {
    let fail = (_reason: TransferAbortedError) => {};
    const aborted = new Promise<never>((_, reject) => (fail = reject));
    const transfer = this._download(url, name, onProgress);
    const abort = () => {
      fail(new TransferAbortedError());
      void transfer.then(() => this.remove(Directory.Cache, name)).catch(() => undefined);
    };
    return { done: Promise.race([transfer, aborted]), abort };
  }

  /** False without the native plugin, as the signature can't be checked then. */
  async isSigned(name: string): Promise<boolean> {
    if (!Capacitor.isPluginAvailable(signaturePlugin)) return false;
    return (await signature.verify({ path: await this._getPath(name) })).isSameSigner === true;
  }

  /** Opens the package in the phone's installer. */
  async install(name: string): Promise<void> {
    await FileViewer.openDocumentFromLocalPath({ path: await this._getPath(name) });
  }

  async remove(path: Directory, name: string): Promise<void> {
    await Filesystem.deleteFile({ directory: path, path: name });
  }

  private async _download(url: string, name: string, onProgress: (progress: DownloadProgress) => void): Promise<void> {
    const listener = await FileTransfer.addListener('progress', (progress) => {
      if (progress.url === url)
        onProgress({ lengthComputable: progress.lengthComputable, loaded: progress.bytes, total: progress.contentLength });
    });
    try {
      await FileTransfer.downloadFile({ url, path: await this._getPath(name), progress: true });
    } finally {
      await listener.remove();
    }
  }

  private async _getPath(name: string): Promise<string> {
    return (await Filesystem.getUri({ directory: Directory.Cache, path: name })).uri;
  }
}

/** The user has cancelled the download. */
export class TransferAbortedError extends Error {}
