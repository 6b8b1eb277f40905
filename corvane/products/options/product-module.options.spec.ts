/*
 * Checks how product paths are put together from the shared prefixes and the bank's settings,
 * before and after the settings are applied.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { ProductModuleOptions } from './product-module.options';

it('the bank’s settings can change the paths and their prefixes; an empty path is ignored', () => {
  // EndPoints is a shared object, so its values are copied here and put back at the end.
  const bases = { ...EndPoints };
  Object.assign(EndPoints, { ClientRestPath: 'client/', RestCustom: 'custom/' });
  const options = new ProductModuleOptions();
  // Reads the getters anew at each call, so the second expectation sees the new settings.
  const paths = () => {
    const { GetCards, GetCredits, GetDeposits, GetCreditLines, GetAccountRkoPackages } = options.ProductEndPoints;
    return [GetCards, GetCredits, GetDeposits, GetCreditLines, GetAccountRkoPackages];
  };
  expect(paths()).toEqual(['custom/card', 'client/credit', 'client/deposit', '', 'client/dic/packages_rko']);

  options.setOptions({ productEndPoints: { getCards: 'own/card', getCredits: 'loan', getDeposits: '', getCreditLines: 'lines' } });
  options.setOptions(undefined);
  // getCards is used whole, getCredits follows RestCustom, and the empty getDeposits keeps the
  // default. The call with undefined changed nothing.
  expect(paths()).toEqual(['own/card', 'custom/loan', 'client/deposit', 'client/lines', 'client/dic/packages_rko']);
  Object.assign(EndPoints, bases);
});
