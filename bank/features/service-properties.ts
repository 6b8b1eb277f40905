/*
 * Answers one route for many named sets of switches. Features register functions in a map kept by
 * the bank, and the route picks one by `resource` and calls it with the requesting company, so
 * values are worked out anew on each request.
 */
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import type { ServicePropertiesDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import type { Company } from '../frame/people';

type Answer = (company: Company) => ServicePropertiesDto | object;

const setsOf = (bank: Bank) => bank.own('service-properties', () => new Map<string, Answer>());

/**
 * Adds switches of the bank's services. They all have the same path, "property?resource=NAME", and several features can add switches to the
 * same set.
 */
export function serviceProperties(bank: Bank, resource: string, answer: Answer): void {
  const known = setsOf(bank).get(resource);
  // A repeated registration wraps the former one. If both return the same key, the later one wins.
  setsOf(bank).set(resource, known ? (company) => ({ ...known(company), ...answer(company) }) : answer);
}

export default feature('service-properties', ({ app, bank, at }) => {
  // Only the part before the question mark is a route path; `resource` is read from the query.
  const [path] = SbpB2bModuleOptions.Instance.EndPoints.SbpShowSettings.split('?');
  app.get<{ Querystring: { resource?: string } }>(at(path), ({ company, query: { resource = '' } }) => {
    const answer = setsOf(bank).get(resource) ?? refuse(404, 4040, `Набора настроек ${resource} нет`);
    return answer(company);
  });
});
