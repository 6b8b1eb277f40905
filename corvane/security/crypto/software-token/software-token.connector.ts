/*
 * Emulates a crypto token in the browser: one record for each token type holds the serial, the
 * hashed PIN, the attempts left and the private keys. The operations read that record from the
 * database again and check the device's serial before they go on. Creating a request and signing
 * also need a preceding login, which is remembered only in this object. A request puts a new key
 * into the record under the serial that its certificate will have, and signing looks the key up by
 * that serial.
 */
import { defer, Observable } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { BrowserDatabase } from 'corvane/core/platform/browser-database';
import { fromBase64, toBase64 } from 'corvane/core/utils/base64.utils';
import { toHex } from 'corvane/core/utils/hash';
import { SecurityTypesTitle } from 'corvane/security/core/security-types-title';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoLibraryConnectorService } from 'corvane/security/crypto/crypto-library-connector.service';
import { CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';
import { DeviceModel } from 'corvane/security/crypto/request/device.model';
import type { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { createPkcs10 } from './create-pkcs10';
import { getKeySerial } from './key-serial';

interface Pin {
  salt: Uint8Array<ArrayBuffer>;
  hash: string;
}

interface TokenRecord {
  serial: string;
  pin: Pin;
  attemptsLeft: number;
  /** By the serial of the certificate. The keys can't be exported, not even by this code. */
  keys: Map<string, CryptoKey>;
}

const attempts = 10;
const pinRounds = 100_000;
const keyAlgorithm = { name: 'ECDSA', namedCurve: 'P-256' };
const signAlgorithm = { name: 'ECDSA', hash: 'SHA-256' };

/** A token for browsers without a real one. Its keys and signatures are real, and it is locked after too many wrong PINs. */
export class SoftwareTokenConnector extends CryptoLibraryConnectorService {
  /**
   * Not part of the stored record, so a new connector starts closed even if the last one was left
   * open.
   */
  private _isOpen = false;

  constructor(
    private readonly _type: SecurityTypes,
    private readonly _database: BrowserDatabase,
  ) {
    super();
  }

  getDevices(): Observable<DeviceModel[]> {
    return defer(async () => {
      const { serial } = await this._read();
      return [new DeviceModel(serial, `${(SecurityTypesTitle as Record<string, string>)[this._type]} ${serial}`, serial)];
    });
  }

  login(deviceId: string, pin: string): Observable<void> {
    return defer(async () => {
      // Closed before the check, so that a login with a wrong PIN also ends an earlier session.
      this._isOpen = false;
      await this._checkPin(await this._find(deviceId), pin);
      this._isOpen = true;
    });
  }

  logout(deviceId: string): Observable<void> {
    return defer(async () => {
      await this._find(deviceId);
      this._isOpen = false;
    });
  }

  changePin(deviceId: string, oldPin: string, newPin: string): Observable<void> {
    return defer(async () => {
      const token = await this._find(deviceId);
      await this._checkPin(token, oldPin);
      // A new salt is drawn along with the new hash. The keys stay in the record, as they don't
      // depend on the PIN.
      token.pin = await hidePin(newPin);
      await this._write(token);
      // The next signature needs a login with the new PIN.
      this._isOpen = false;
    });
  }

  createRequest(deviceId: string, subject: X509SubjectModel): Observable<string> {
    return defer(async () => {
      const token = await this._find(deviceId, true);
      // False applies to the private key; Web Crypto leaves the public key exportable, which the
      // export below relies on.
      const keys = await crypto.subtle.generateKey(keyAlgorithm, false, ['sign', 'verify']);
      const request = await createPkcs10(subject, keys);
      const publicKey = new Uint8Array(await crypto.subtle.exportKey('spki', keys.publicKey));
      // The map's key is the serial in decimal digits, so sign must be given the certificate's
      // serial in the same form.
      token.keys.set(String(getKeySerial(publicKey)), keys.privateKey);
      await this._write(token);
      return toBase64(request);
    });
  }

  sign(deviceId: string, certificateSerial: string, data: string): Observable<string> {
    return defer(async () => {
      const key = (await this._find(deviceId, true)).keys.get(certificateSerial);
      if (!key) throw ErrorModel.create('На токене нет ключа этого сертификата');
      // Web Crypto returns an ECDSA signature as r and s side by side, 64 bytes for P-256, and not
      // as DER.
      return toBase64(new Uint8Array(await crypto.subtle.sign(signAlgorithm, key, fromBase64(data))));
    });
  }

  private async _find(deviceId: string, isOpenWanted = false): Promise<TokenRecord> {
    const token = await this._read();
    // Compared before the login state, so a wrong device is reported as such even while the token
    // is closed.
    if (token.serial !== deviceId) throw ErrorModel.create('Устройство не найдено');
    if (isOpenWanted && !this._isOpen) throw ErrorModel.create('Введите PIN-код токена', ApplicationErrors.CryptoProviderNotLoggedIn);
    return token;
  }

  /** Counts the attempt before the check, so that closing the page in the middle doesn't save it. */
  private async _checkPin(token: TokenRecord, pin: string): Promise<void> {
    if (!token.attemptsLeft) throw ErrorModel.create('Токен заблокирован: слишком много неверных PIN-кодов');
    // With 10 attempts left, 9 is stored first. A wrong PIN leaves it at 9, the right one puts it
    // back to 10. At 0 even the right PIN is refused above.
    token.attemptsLeft--;
    await this._write(token);
    if ((await hidePin(pin, token.pin.salt)).hash !== token.pin.hash)
      throw ErrorModel.create(`Неверный PIN-код. Осталось попыток: ${token.attemptsLeft}`);
    token.attemptsLeft = attempts;
    await this._write(token);
  }

  private async _read(): Promise<TokenRecord> {
    // The first access creates the token, so its serial is the same from then on.
    return (await this._database.get<TokenRecord>('keys', this._name)) ?? this._make();
  }

  private async _make(): Promise<TokenRecord> {
    const token: TokenRecord = {
      serial: toHex(crypto.getRandomValues(new Uint8Array(4))).toUpperCase(),
      pin: await hidePin(CryptoModuleOptions.Instance.Base.getDefaultPin(this._type)),
      attemptsLeft: attempts,
      keys: new Map(),
    };
    await this._write(token);
    return token;
  }

  private async _write(token: TokenRecord): Promise<void> {
    await this._database.put('keys', this._name, token);
  }

  private get _name(): string {
    return `token_${this._type}`;
  }
}

/**
 * Without a salt a new one is drawn, for a PIN that is to be stored. A check must pass the stored
 * salt, or the hashes would differ even for the right PIN.
 */
async function hidePin(pin: string, salt = crypto.getRandomValues(new Uint8Array(16))): Promise<Pin> {
  const material = await crypto.subtle.importKey('raw', new TextEncoder().encode(pin), 'PBKDF2', false, ['deriveBits']);
  const bits = await crypto.subtle.deriveBits({ name: 'PBKDF2', hash: 'SHA-256', salt, iterations: pinRounds }, material, 256);
  return { salt, hash: toHex(new Uint8Array(bits)) };
}
