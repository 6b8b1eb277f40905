/*
 * Serves the directory of offices through one GET route, which hands its query to
 * answerPublicService, and registers three searches under service names. The names are read from
 * the query strings of the endpoint addresses, so addresses and searches stay in step.
 */
import { AtmQueryParams } from 'corvane/atm/atm.dto';
import { AtmModuleOptions } from 'corvane/atm/options/atm-module.options';
import { offices, productOffices } from '../atms/office-directory';
import { feature } from '../frame/feature';
import { answerPublicService, publicService } from './dictionaries';

type Query = Partial<Record<keyof AtmQueryParams, string>>;

/** The public directory of offices, ATMs and terminals. */
export default feature('atms', ({ app, bank, at }) => {
  const { GetAtm, GetAllCityAtms, GetOfficeAvailability } = AtmModuleOptions.Instance.EndPoints;
  // An address such as `path?service=abc` gives `abc`; without that parameter the name is empty.
  const nameOf = (endPoint: string) => new URLSearchParams(endPoint.split('?')[1]).get('service') ?? '';

  app.get<{ Querystring: Query }>(at(GetAtm), ({ query }) => answerPublicService(bank, query));

  /** An account is served by the offices of its branch. */
  const findOffices = ({ abs_code, oper_dep_code, city, office_service: services = '', abs }: Query) => {
    // The code is compared as a prefix, so `12` finds office 1234 too. Each filter left empty lets
    // every office through.
    const code = abs_code || oper_dep_code || '';
    return offices.filter(
      (office) =>
        (!code || String(office.absCode).startsWith(code)) &&
        (!city || office.city === city) &&
        (!services || services.split(',').every((service) => office.services?.includes(service))) &&
        (abs !== '1' || /^\d+$/.test(String(office.absCode))),
    );
  };
  publicService(bank, nameOf(GetAtm), findOffices);
  publicService(bank, nameOf(GetAllCityAtms), findOffices);
  publicService(bank, nameOf(GetOfficeAvailability), () => productOffices);
});
