/*
 * Answers requests for a document's visual page: a reader registered for the document's type goes
 * first, and the common reader takes the rest.
 */
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import type { Bank } from '../frame/bank';
import { feature } from '../frame/feature';
import type { Company, User } from '../frame/people';
import { readVisualPage, VisualPageRequest } from '../sbp-b2b/pages';

interface PageRequest {
  body: VisualPageRequest;
  company: Company;
  user: User;
}

/**
 * Kept with `own`, as a reset would replace the map of `keep` with an empty one and lose the
 * registered readers.
 */
const readersOf = (bank: Bank) => bank.own('visual-pages', () => new Map<string | undefined, (request: PageRequest) => object>());

/** Registers how documents of some types are found. All types have the same path. */
export function visualPages(bank: Bank, docTypes: string[], read: (request: PageRequest) => object): void {
  for (const docType of docTypes) readersOf(bank).set(docType, read);
}

export default feature('visual-pages', ({ app, bank, at }) => {
  app.post<{ Body: VisualPageRequest | null }>(at(SbpB2bModuleOptions.Instance.EndPoints.GetPage), ({ body, company, user }) => {
    // A null body becomes `{}`, whose undefined `docType` finds no reader and leads to the common
    // one.
    const request = { body: body ?? {}, company, user };
    const read = readersOf(bank).get(request.body.docType);
    return read ? read(request) : readVisualPage(bank, request, request.body);
  });
});
