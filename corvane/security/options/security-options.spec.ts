/*
 * Checks how options are merged over the defaults and how paths are built from them.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { ISecurityModuleOptions, SecurityModuleOptions } from './security-module.options';

describe('SecurityModuleOptions', () => {
  // A new object for each case keeps the shared `Instance` unchanged. The loose parameter type
  // lets cases pass values of a wrong type.
  const read = (set: object) => {
    const options = new SecurityModuleOptions();
    options.setOptions(set as ISecurityModuleOptions);
    return options;
  };

  // A 0 counts as not given, so 30 stays. Null is accepted as an id, but the text 'true' is not
  // accepted as a flag.
  it.each([
    [{ cryptoLib: { regenCertDays: 0 } }, { RegenCertDays: 30 }],
    [{ cryptoLib: { regenCertDays: 14 } }, { RegenCertDays: 14 }],
    [{ cryptoLib: { offSettings: 'true', jacartaId: null } }, { OffSettings: undefined, JacartaId: null, RutokenId: '' }],
  ])('of %j uses only valid values', (set, expected) => {
    expect(read(set).CryptoLib).toMatchObject(expected);
  });

  it('keeps a path when the new one is empty, and follows the base path', () => {
    const { EndPoints: paths } = read({ endpoints: { getCryptoServicesList: '', paycontrolDeclineTransaction: 'decline' } });
    const former = EndPoints.ClientRestPath;
    EndPoints.ClientRestPath = '/other/';
    expect([paths.GetCryptoServicesList, paths.PaycontrolDeclineTransaction]).toEqual(['/other/crypto/certificate', '/other/decline']);
    // The base path is static, so it would stay changed for later tests.
    EndPoints.ClientRestPath = former;
  });
});
