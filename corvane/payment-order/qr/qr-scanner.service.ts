import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { catchError, defer, EMPTY, exhaustMap, Observable, take, timer } from 'rxjs';

import { readQrCode } from './read-qr-code';

/** Opens the app's page in the phone's settings. */
interface AppSettingsPlugin {
  open(): Promise<void>;
}

const pluginName = 'AppSettings';
const settings = registerPlugin<AppSettingsPlugin>(pluginName);

/** The time between two pictures, in milliseconds, so that the page stays responsive on an old phone. */
const pause = 150;

/** The user or the phone's administrator has denied access to the camera. */
export class CameraAccessDenied extends Error {
  override readonly name = 'CAMERA_ACCESS_DENIED';
}

/** Reads QR codes with the camera. */
@Injectable({ providedIn: 'root' })
export class QrScannerService {
  private _camera?: MediaStream;

  /** A web page can't open the browser's settings. */
  get canOpenSettings(): boolean {
    return Capacitor.isPluginAvailable(pluginName);
  }

  /** Asks for access to the camera and shows its picture. */
  async prepare(screen: HTMLVideoElement): Promise<void> {
    this.stop();
    this._camera = await askForCamera();
    screen.srcObject = this._camera;
    await screen.play();
  }

  /** Emits the text of the first code that is found. Unsubscribing ends the scan. */
  scan(screen: HTMLVideoElement): Observable<string> {
    const look = defer(() => readQrCode(screen, screen.videoWidth, screen.videoHeight)).pipe(catchError(() => EMPTY));
    return timer(0, pause).pipe(
      exhaustMap(() => (screen.videoWidth ? look : EMPTY)),
      take(1),
    );
  }

  stop(): void {
    for (const track of this._camera?.getTracks() ?? []) track.stop();
    this._camera = undefined;
  }

  openSettings(): Promise<void> {
    return settings.open();
  }
}

async function askForCamera(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: 1280 } } });
  } catch (failure) {
    throw failure instanceof DOMException && failure.name === 'NotAllowedError' ? new CameraAccessDenied() : failure;
  }
}
