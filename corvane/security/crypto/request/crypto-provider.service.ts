/*
 * Hands out one connector per token type and creates it on first use. getProvider caches an
 * observable, and its first subscriber triggers _connect, which checks the type, loads the
 * implementation for the platform and checks its version. Later subscribers get the same connector
 * replayed.
 */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { defer, Observable, shareReplay } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { BrowserDatabase } from 'corvane/core/platform/browser-database';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { CryptoLibraryConnectorService } from 'corvane/security/crypto/crypto-library-connector.service';

const supported: readonly SecurityTypes[] = [SecurityTypes.AKTIV_RUTOKEN, SecurityTypes.JACARTA_GOST];

/** Provides access to crypto tokens: through plugins on a phone, and as software tokens in a browser. */
@Injectable({ providedIn: 'root' })
export class CryptoProviderService {
  private readonly _connectors = new Map<SecurityTypes, Observable<CryptoLibraryConnectorService>>();

  constructor(private readonly _database: BrowserDatabase) {}

  getProvider(type: SecurityTypes): Observable<CryptoLibraryConnectorService> {
    // With defer, nothing is loaded before someone subscribes. shareReplay keeps a connector but
    // resets after an error, so a failed load or version check is tried again by the next
    // subscriber instead of being replayed.
    const connector = this._connectors.get(type) ?? defer(() => this._connect(type)).pipe(shareReplay(1));
    this._connectors.set(type, connector);
    return connector;
  }

  private async _connect(type: SecurityTypes): Promise<CryptoLibraryConnectorService> {
    if (!supported.includes(type)) throw ErrorModel.create('Это криптоустройство здесь не поддерживается');
    const connector = Capacitor.isNativePlatform() ? await this._createNative(type) : await this._createSoftware(type);
    // The check comes before the connector is returned, so one that fails it is neither handed out
    // nor cached.
    if (!connector.checkVersion()) throw ErrorModel.create('Обновите приложение, чтобы работать с этим криптоустройством');
    return connector;
  }

  private async _createNative(type: SecurityTypes): Promise<CryptoLibraryConnectorService> {
    // Imported on demand, so a browser doesn't load the plugin code and a phone doesn't load the
    // software token.
    const { NativeTokenConnector } = await loadPart(() => import('./native-token.connector'));
    return new NativeTokenConnector(type);
  }

  private async _createSoftware(type: SecurityTypes): Promise<CryptoLibraryConnectorService> {
    const { SoftwareTokenConnector } = await loadPart(() => import('corvane/security/crypto/software-token/software-token.connector'));
    return new SoftwareTokenConnector(type, this._database);
  }
}
