/*
 * Tests the software token against a map that stands in for the browser's database. OpenSSL and
 * Node's own crypto check the requests and signatures independently of the code that makes them.
 * The other tests follow the attempt counter through PIN changes, failed logins and new
 * connectors. Each test starts with an empty map and therefore with a newly made token.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { createPublicKey, verify } from 'node:crypto';
import { firstValueFrom, Observable } from 'rxjs';

import type { BrowserDatabase } from 'corvane/core/platform/browser-database';
import { fromBase64 } from 'corvane/core/utils/base64.utils';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { getCmcPkiData } from 'corvane/security/crypto/request/cmc';
import { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { getKeySerial } from './key-serial';
import { SoftwareTokenConnector } from './software-token.connector';

/**
 * If the program can't be started, the status is null and nothing is thrown, so the test that
 * needs it is skipped.
 */
const hasOpenssl = spawnSync('openssl', ['version']).status === 0;
/**
 * Must equal the default PIN for the token type used in plugIn, as a new token is made with that
 * one.
 */
const makersPin = '90817263';

describe('the software token', () => {
  let records: Map<string, unknown>;
  let token: SoftwareTokenConnector;
  let serial: string;

  // A second call acts like opening the page again: the new connector is closed but finds the same
  // records.
  const plugIn = () => {
    const database = {
      get: async (_table: string, key: string) => records.get(key),
      put: async (_table: string, key: string, value: unknown) => records.set(key, value),
    } as unknown as BrowserDatabase;
    return new SoftwareTokenConnector(SecurityTypes.AKTIV_RUTOKEN, database);
  };
  // Turns a failure into its text, so that results and error messages can be compared alike and a
  // loop goes on after a failure.
  const done = (work: Observable<unknown>) => firstValueFrom(work).then(() => 'done', String);

  beforeEach(async () => {
    records = new Map();
    token = plugIn();
    // Asking for the devices also creates the token's record.
    [{ Serial: serial }] = await firstValueFrom(token.getDevices());
  });

  it.runIf(hasOpenssl)('makes requests that OpenSSL reads, and signs with their keys', async () => {
    const subject = Object.assign(new X509SubjectModel(), {
      CountryCode: 'RU',
      Company: 'ООО «Северный ветер»',
      FullName: 'Кравцова Анна',
    });
    expect(await done(token.createRequest(serial, subject))).toBe('Введите PIN-код токена');
    await firstValueFrom(token.login(serial, makersPin));
    const request = Buffer.from(await firstValueFrom(token.createRequest(serial, subject)), 'base64');

    const openssl = (input: Uint8Array, ...args: string[]) => execFileSync('openssl', args, { input, stdio: 'pipe' });
    const read = (...args: string[]) => openssl(request, 'req', '-inform', 'DER', '-noout', ...args);
    const names = String(read('-verify', '-subject', '-nameopt', 'utf8,sep_comma_plus_space'));
    expect(names).toContain('C=RU, O=ООО «Северный ветер», CN=Кравцова Анна');
    // The wrapped request must contain the tag [0], the number 1, the common name and the
    // signature algorithm in this order.
    const wrapped = fromBase64(getCmcPkiData(request.toString('base64')));
    expect(String(openssl(wrapped, 'asn1parse', '-inform', 'DER'))).toMatch(
      /cont \[ 0 \][^]*INTEGER +:01[^]*:commonName[^]*:ecdsa-with-SHA256/,
    );

    const key = createPublicKey(read('-pubkey'));
    // Calculated from the key that OpenSSL has read in the request, so signing works only if the
    // token has stored its key under the same serial.
    const certificate = String(getKeySerial(new Uint8Array(key.export({ type: 'spki', format: 'der' }))));
    const signature = fromBase64(await firstValueFrom(token.sign(serial, certificate, btoa('500 RUB'))));
    // The token's signature is r and s side by side, while Node expects DER unless told otherwise.
    const isSigned = (text: string) => verify('sha256', Buffer.from(text), { key, dsaEncoding: 'ieee-p1363' }, signature);
    expect([isSigned('500 RUB'), isSigned('900 RUB')]).toEqual([true, false]);

    await firstValueFrom(token.logout(serial));
    expect(await done(token.sign(serial, certificate, ''))).toBe('Введите PIN-код токена');
    expect(await done(token.sign('another', certificate, ''))).toBe('Устройство не найдено');
  });

  it('replaces the PIN, so that the old one no longer works', async () => {
    expect(await done(token.changePin(serial, '00000000', '12345678'))).toBe('Неверный PIN-код. Осталось попыток: 9');
    expect(await done(token.changePin(serial, makersPin, '12345678'))).toBe('done');
    // Again 9 and not 8, because the successful change has put the counter back to 10.
    expect(await done(token.login(serial, makersPin))).toBe('Неверный PIN-код. Осталось попыток: 9');
    expect(await done(token.login(serial, '12345678'))).toBe('done');
  });

  it('is locked after ten wrong PINs, also when the page is opened again', async () => {
    for (let attempt = 0; attempt < 10; attempt++) {
      // A new connector for each attempt proves that the counter lives in the record and not in
      // the object.
      token = plugIn();
      await done(token.login(serial, 'wrong'));
    }
    expect(await done(token.login(serial, makersPin))).toBe('Токен заблокирован: слишком много неверных PIN-кодов');
  });
});
