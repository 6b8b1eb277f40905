/*
 * Checks the mapping of certificate answers and the methods of CryptoLibService that build on the
 * certificate list. The service runs on a stub whose getLocked reads the variable certificates at
 * each call, so a test changes the bank's answer by assigning that variable. The service tests
 * share one service and one DataService. The cache test starts from the certificates that the test
 * before it assigned, so their order matters.
 */
import dayjs from 'dayjs';
import { firstValueFrom, of } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateDto, cryptoListResponseToCertificateModel } from './certificate.model';
import { CryptoLibService } from './crypto-lib.service';

const dto = (more: object): CertificateDto => ({ id: '1', cryptoTypeCode: 'AKTIV_RUTOKEN', ...more });

// Just one leading pair of zeros is cut from the INN: '007707083893' becomes '7707083893', and the
// zeros inside '7700708389' stay. An unknown type falls back to NONE, which needs no input. Flags
// may come as texts, and 'false' must then mean false.
it.each([
  ['a padded company number', { inn: '007707083893' }, { Inn: '7707083893' }],
  ['nothing but the padding', { inn: '00' }, { Inn: '' }],
  ['a number with zeros inside', { inn: '7700708389' }, { Inn: '7700708389' }],
  ['a token', {}, { CryptoTypeCode: 'AKTIV_RUTOKEN', IsCrypto: true, NeedUserInput: true, ValidToString: '' }],
  ['an unknown type', { cryptoTypeCode: 'IRIS' }, { CryptoTypeCode: 'NONE', IsCrypto: false, NeedUserInput: false }],
  ['the newer application', { cryptoTypeCode: 'PAYCONTROL_5.X' }, { CryptoTypeCode: 'PAYCONTROL_5.X', IsCrypto: false }],
  ['flags as texts', { isTemporary: 'false', paycontrolConfirmed: 'false' }, { IsTemporary: false, PaycontrolConfirmed: false }],
])('a certificate with %s', (_, given, expected) => {
  expect(cryptoListResponseToCertificateModel(dto(given))).toMatchObject(expected);
});

describe('the certificates of the user', () => {
  const data = new DataService(new GlobalEventService());
  let certificates: CertificateDto[];
  const request = { getLocked: () => of({ Data: { certificates } }), postLocked: vi.fn(() => of({ Data: 'done' })) };
  const service = new CryptoLibService({} as never, request as never, data);
  // The date has no time of day, and the service compares the starts of days, so the hour at which
  // the test runs doesn't change the count.
  const endingIn = (days: number, cryptoTypeCode = 'AKTIV_RUTOKEN') =>
    dto({ cryptoTypeCode, validTo: dayjs().add(days, 'day').format('YYYY-MM-DD') });

  it('tells when the first of them ends', async () => {
    // For AKTIV_RUTOKEN only 40 and 12 remain: the certificate with 3 days is of another type, and
    // the last one has no end date. The smaller number wins although it isn't first in the list.
    certificates = [endingIn(40), endingIn(12), endingIn(3, 'PAYCONTROL'), dto({})];
    // The service completes without a value when nothing matches, as for KSK. Without the default,
    // firstValueFrom would reject.
    const left = (...types: SecurityTypes[]) => firstValueFrom(service.getCertStayDayByTypes(types), { defaultValue: 'nothing' });
    expect(await left(SecurityTypes.AKTIV_RUTOKEN)).toBe(12);
    expect(await left(SecurityTypes.KSK)).toBe('nothing');
  });

  it('make the app read the allowed certificates again after a new one has come', async () => {
    const list = { type: CacheTypes.Personal, key: 'SIGNING_CERTIFICATES_doc_platpor' };
    // The key needs the prefix SIGNING_CERTIFICATES_, as the service drops only the personal lists
    // whose keys start with it.
    data.setCached(list, ['old']);
    await firstValueFrom(service.getCryptoServicesList());
    expect(data.getCached(list.type, list.key)).toEqual(['old']);
    // The ids known for this address were '1,1,1,1' and now become '1,1,1,1,2'. That difference
    // makes the service discard the cached list; the call before it brought the same ids and left
    // the list alone.
    certificates = [...certificates, dto({ id: '2' })];
    await firstValueFrom(service.getCryptoServicesList());
    expect(data.getCached(list.type, list.key)).toBeUndefined();
  });

  it('can cancel a transaction only for a document', async () => {
    // An empty docId returns EMPTY before a request is made, so a default is needed here too.
    await firstValueFrom(service.payControlDeclineTransaction('1', ''), { defaultValue: null });
    expect(request.postLocked).not.toHaveBeenCalled();
    await firstValueFrom(service.payControlDeclineTransaction('1', '7'));
    expect(request.postLocked).toHaveBeenCalledWith(expect.any(String), { certId: '1', docId: '7', declineReason: 'canceled' });
  });
});
