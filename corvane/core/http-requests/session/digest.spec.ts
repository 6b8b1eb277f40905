/*
 * Checks the parts of Digest authorisation without a server: the response hash, the password hash,
 * the uri in the header and the quoting of logins.
 */
import { HttpHeaders } from '@angular/common/http';

import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { b64EncodeUnicode } from 'corvane/core/utils/base64.utils';
import { hashHex } from 'corvane/core/utils/hash';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { DigestHeaders } from './digest-headers';
import { calculateResponse, getA1Encoded, getA2Encoded, getNcString } from './digest-response';
import { DigestTypes } from './digest-types';
import { getPasswordHash } from './get-password-hash';

keepOptions(UserModuleOptions.Instance);

describe('Digest', () => {
  // The example hashes the plain password, so it stands where the app passes the password's hash.
  it('answers the example of RFC 2617', () => {
    const response = calculateResponse({
      a1Encoded: getA1Encoded('Mufasa', 'testrealm@host.com', 'Circle Of Life'),
      nonce: 'dcd98b7102dd2f0e8b11d0f600bfb0c093',
      ncString: getNcString(1),
      cnonce: '0a4f113b',
      a2Encoded: getA2Encoded('GET', '/dir/index.html'),
      qop: 'auth',
    });
    expect(response).toBe('6629fae49393a05397450978507c4ef1');
  });

  const salt = b64EncodeUnicode('соль');
  // The third value is the Windows-1251 option, which matters for BssSHA1 without a salt. The word
  // is plain ASCII, so its bytes are the same in both encodings and the command below gives the
  // expected hash.
  it.each([
    ['md5', undefined, false, '5f4dcc3b5aa765d61d8327deb882cf99'],
    ['sha256', salt, false, hashHex('sha256', 'password{соль}')],
    // echo -n password | openssl sha1 -binary | base64
    ['BssSHA1', undefined, true, 'W6ph5Mm5Pz8GgiULbPgzG37mj9g='],
  ])('hashes a password with %s and salt %s', (hashAlg, withSalt, toWin1251, expected) => {
    UserModuleOptions.setOptions({ basic: { encodePasswordToWin1251: toWin1251 } });
    expect(getPasswordHash('password', hashAlg, withSalt)).toBe(expected);
  });

  // A relative and a full address must both give the path with its query and without the host.
  it.each(['bank/login?new=1', 'https://bank.example/bank/login?new=1'])(
    'answers for %s as the line of the request names it',
    (address) => {
      const headers = new DigestHeaders(DigestTypes.HDigest, 0);
      headers.setHttpResponse('POST', address, new HttpHeaders({ 'WWW-Authenticate': 'HDigest realm="bank", nonce="1"' }));
      expect(headers.calculateResponse().getSecondHeader()).toContain('uri="/bank/login?new=1"');
    },
  );

  it('writes a header that any login fits into', () => {
    const headers = new DigestHeaders(DigestTypes.SPINDigest, 0);
    // Unescaped, the quote in this login would end the username and add a realm to the header.
    headers.setUserCredentials({ login: 'a", realm="x' });
    expect(headers.getFirstHeader()).toBe('SPIN Digest username="a\\", realm=\\"x"');
    // Cyrillic letters can't stand in the quoted form, so their UTF-8 bytes are percent-encoded: и
    // becomes %D0%B8.
    headers.setUserCredentials({ login: 'иван' });
    expect(headers.getFirstHeader()).toBe("SPIN Digest username*=UTF-8''%D0%B8%D0%B2%D0%B0%D0%BD");
  });
});
