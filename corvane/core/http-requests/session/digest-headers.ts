import { HttpHeaders } from '@angular/common/http';

import { DeviceInfo } from 'corvane/core/platform/platform-mobile.service';
import { generateRandomData } from 'corvane/core/utils/generate-random-data';
import { toHex } from 'corvane/core/utils/hash';
import { calculateResponse, getA1Encoded, getA2Encoded, getNcString } from './digest-response';
import { DigestTypes } from './digest-types';
import { getPasswordHash } from './get-password-hash';

export interface DigestCredentials {
  login?: string;
  password?: string;
}

type Fields = Record<string, string | undefined>;

/** One exchange: the first header names the user, the server sends a challenge, and the second header answers it. */
export class DigestHeaders {
  sessionId?: string;

  private _user: DigestCredentials = {};
  private _device?: DeviceInfo;
  private _method = '';
  private _uri = '';
  private _challenge: Fields = {};
  private _cnonce = '';
  private _response = '';

  constructor(
    readonly digestType: DigestTypes,
    readonly nc: number,
  ) {}

  setUserCredentials(user: DigestCredentials): void {
    this._user = user;
  }

  setDeviceInfo(info: DeviceInfo): void {
    this._device = info;
  }

  /** The server has sent a nonce, so the answer works only once. An answer without one would reveal the password's hash. */
  get isChallenged(): boolean {
    return !!this._challenge['nonce'];
  }

  setHttpResponse(method: string, address: string, headers?: HttpHeaders): void {
    // The server compares it with the line of the request, which names no server.
    const { pathname, search } = new URL(address, document.baseURI);
    this._method = method;
    this._uri = pathname + search;
    this._challenge = parseChallenge(headers?.get('WWW-Authenticate') ?? '');
  }

  calculateResponse(): this {
    const { realm = '', nonce = '', algorithm, qop, hashalg, salt } = this._challenge;
    this._cnonce = toHex(generateRandomData(16));
    this._response = calculateResponse(
      {
        a1Encoded: getA1Encoded(this._user.login ?? '', realm, getPasswordHash(this._user.password ?? '', hashalg, salt), algorithm),
        nonce,
        ncString: getNcString(this.nc),
        cnonce: this._cnonce,
        a2Encoded: getA2Encoded(this._method, this._uri, algorithm),
        qop: qop && 'auth',
      },
      algorithm,
    );
    return this;
  }

  getFirstHeader(): string {
    return this.write({ ...this.userName, ...this.sender });
  }

  getSecondHeader(): string {
    const { realm, nonce, opaque, algorithm, qop } = this._challenge;
    const counted = qop ? { qop: 'auth', nc: getNcString(this.nc), cnonce: this._cnonce } : {};
    return this.write({
      ...this.userName,
      realm,
      nonce,
      uri: this._uri,
      algorithm,
      opaque,
      ...counted,
      response: this._response,
      ...this.sender,
    });
  }

  /** A header may hold only Latin letters; other logins are encoded by RFC 7616. */
  private get userName(): Fields {
    const { login = '' } = this._user;
    return /^[\x20-\x7e]*$/.test(login) ? { username: login } : { 'username*': `UTF-8''${encodeURIComponent(login)}` };
  }

  private get sender(): Fields {
    const { deviceId, deviceName, platform } = this._device ?? {};
    // A header may hold only Latin letters.
    return { sessionId: this.sessionId, deviceId, deviceModel: deviceName && encodeURIComponent(deviceName), devicePlatform: platform };
  }

  private write(fields: Fields): string {
    const unquoted = ['username*', 'algorithm', 'qop', 'nc'];
    const parts = Object.entries(fields)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => `${name}=${unquoted.includes(name) ? value : `"${value?.replace(/["\\]/g, '\\$&')}"`}`);
    return `${this.digestType} ${parts.join(', ')}`;
  }
}

/** The fields of a `WWW-Authenticate` header by their names in lower case. */
function parseChallenge(header: string): Fields {
  const fields = [...header.matchAll(/([\w*-]+)=(?:"((?:[^"\\]|\\.)*)"|([^\s,]+))/g)];
  return Object.fromEntries(fields.map(([, name, quoted, plain]) => [name.toLowerCase(), plain ?? quoted.replace(/\\(.)/g, '$1')]));
}
