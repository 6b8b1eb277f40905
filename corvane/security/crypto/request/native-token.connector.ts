/*
 * Connects the common connector interface to the Capacitor plugin for tokens on a phone. One
 * instance serves one token type and adds it to each plugin call, together with the serial of the
 * token. All calls pass through _call, which makes the promises lazy observables and translates
 * the plugin's failures into ErrorModel.
 */
import { Capacitor, registerPlugin } from '@capacitor/core';
import { defer, Observable } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoLibraryConnectorService } from 'corvane/security/crypto/crypto-library-connector.service';
import { DeviceModel } from './device.model';
import { subjectAttributes } from './subject-attributes';
import type { X509SubjectModel } from './x509-subject.model';

interface Token {
  type: SecurityTypes;
  serial: string;
}

/** The plugin with the manufacturers' libraries. Its methods fail with the code "NOT_LOGGED_IN" when a token needs its PIN. */
interface CryptoTokenPlugin {
  getDevices(call: { type: SecurityTypes }): Promise<{ devices: { serial: string; name: string }[] }>;
  login(call: Token & { pin: string }): Promise<void>;
  logout(call: Token): Promise<void>;
  changePin(call: Token & { oldPin: string; newPin: string }): Promise<void>;
  /** `subject` is keyed by attribute type; the answer is DER in Base64. */
  createRequest(call: Token & { subject: Record<string, string>; oldCertHexSerial?: string }): Promise<{ request: string }>;
  sign(call: Token & { certificateSerial: string; data: string }): Promise<{ signature: string }>;
}

/**
 * Used both to register the plugin and to ask whether it is available, so the two can't differ.
 */
const pluginName = 'CorvaneCryptoToken';
const plugin = registerPlugin<CryptoTokenPlugin>(pluginName);

/** Access to crypto tokens that are connected to the phone. */
export class NativeTokenConnector extends CryptoLibraryConnectorService {
  constructor(private readonly _type: SecurityTypes) {
    super();
  }

  getDevices(): Observable<DeviceModel[]> {
    return this._call(async () => {
      // An app built without the plugin reports no tokens instead of failing, so signData without
      // a DeviceId ends with the token-not-found error.
      if (!Capacitor.isPluginAvailable(pluginName)) return [];
      const { devices } = await plugin.getDevices({ type: this._type });
      // The serial doubles as the id, since the plugin gives no other identifier.
      return devices.map(({ serial, name }) => new DeviceModel(serial, name, serial));
    });
  }

  login(serial: string, pin: string): Observable<unknown> {
    return this._call(() => plugin.login({ type: this._type, serial, pin }));
  }

  logout(serial: string): Observable<unknown> {
    return this._call(() => plugin.logout({ type: this._type, serial }));
  }

  changePin(serial: string, oldPin: string, newPin: string): Observable<unknown> {
    return this._call(() => plugin.changePin({ type: this._type, serial, oldPin, newPin }));
  }

  createRequest(serial: string, model: X509SubjectModel, oldCertHexSerial?: string): Observable<string> {
    // Rekeys the model from field names to attribute types. Fields that are empty or missing yield
    // an empty array, which flatMap drops: a model with only Company and City filled gives at most
    // two entries, and the plugin gets no blank attributes.
    const subject = Object.fromEntries(
      Object.entries(subjectAttributes).flatMap(([field, type]) => {
        const value = model[field as keyof X509SubjectModel];
        return value ? [[type, value]] : [];
      }),
    );
    return this._call(async () => (await plugin.createRequest({ type: this._type, serial, subject, oldCertHexSerial })).request);
  }

  sign(serial: string, certificateSerial: string, data: string): Observable<string> {
    return this._call(async () => (await plugin.sign({ type: this._type, serial, certificateSerial, data })).signature);
  }

  private _call<T>(work: () => Promise<T>): Observable<T> {
    // defer starts the plugin call on subscription, and again for each further one, so an
    // operation can be repeated after the PIN was entered.
    return defer(() =>
      work().catch((failure: { code?: string; message?: string }) => {
        // CryptoService looks for this code to ask for the PIN. Other plugin codes are dropped and
        // only their message is kept.
        const code = failure?.code === 'NOT_LOGGED_IN' ? ApplicationErrors.CryptoProviderNotLoggedIn : undefined;
        // An empty message is replaced by the general text too, hence || and not ??.
        throw ErrorModel.create(failure?.message || 'Криптоустройство не отвечает', code);
      }),
    );
  }
}
