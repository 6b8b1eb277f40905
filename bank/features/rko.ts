/*
 * Shows the service packages a company can have on its accounts and carries out requests to change
 * them. A request is a document: the hooks given to registerDocument pass it through read, which
 * checks it against the current accounts, packages and tariffs and works out the price. Sending it
 * takes the fee and connects the new package, or ends the old one. Apart from requests, a timer
 * and a sandbox route call renewPackages for the fees that fall due later.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { PackageActions, ServicePackageRequestDto } from 'corvane/rko/claims/service-package-request.dto';
import { RkoEndPoints } from 'corvane/rko/rko.end-points';
import { velmoraProductOptions } from 'src/app.mobile/options/velmora-products.options';
import { BankDocument, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf } from '../ledger/ledger';
import { takeFee } from '../payments/fees';
import {
  connectPackage,
  endPackage,
  findRecord,
  getLimits,
  getPackagePrice,
  isServed,
  listRecords,
  renewPackages,
} from '../rko/package-book';
import { findVariant, optionsOf, packageDictionary, variantsFor } from '../rko/tariffs';
import { productBook } from './products';

/** The service packages of accounts, and the requests to change them. */
export default feature('rko', ({ app, bank, at }) => {
  // Set before the routes below, because one of them takes its path from
  // ProductModuleOptions.Instance.
  ProductModuleOptions.setOptions(velmoraProductOptions);

  // Drops months and servicePackage from each variant, so the client gets only the remaining
  // tariff fields.
  app.get(at(RkoEndPoints.Tariffs), ({ company }) =>
    variantsFor(company).map(({ months: _months, servicePackage: _package, ...tariff }) => tariff),
  );

  app.get<{ Querystring: { package_abs_id?: string; zone_number?: string } }>(at(RkoEndPoints.Options), ({ company, query }) => {
    const variant = variantsFor(company).find(
      ({ packageAbsId, zoneNumber }) => packageAbsId === query.package_abs_id && zoneNumber === query.zone_number,
    );
    return variant ? optionsOf(variant) : refuse(404, 4040, 'Пакет услуг не найден');
  });

  // Without an id the whole dictionary is returned; with an unknown id the list is empty, not an
  // error.
  app.get<{ Querystring: { id?: string } }>(at(RkoEndPoints.Packages), ({ query }) =>
    packageDictionary.filter(({ id }) => !query.id || id === query.id),
  );

  // A missing or empty acc_number is refused here, before listRecords is called.
  app.get<{ Querystring: { acc_number?: string } }>(
    at(ProductModuleOptions.Instance.ProductEndPoints.GetAccountRkoPackages),
    ({ company, query: { acc_number: number } }) => ({ package: listRecords(bank, company, number || refuse(400, 4000, 'Укажите счёт')) }),
  );

  app.get<{ Querystring: { with_ended?: string } }>(at(RkoEndPoints.AccountPackages), ({ company, query }) => ({
    package: listRecords(bank, company, undefined, query.with_ended === 'true'),
  }));

  app.get<{ Querystring: { acc_number?: string } }>(at(RkoEndPoints.PackageLimits), ({ company, query }) => {
    const account = productBook(bank, company).accounts.find(({ number }) => number === query.acc_number);
    return account ? getLimits(bank, company, account) : refuse(404, 4040, 'Счёт не найден');
  });

  /** Reads a request and checks that its parts exist and fit together. */
  function read(request: ServicePackageRequestDto, company: Company) {
    // Ids are compared as strings, because accId may arrive as a number.
    const account = productBook(bank, company).accounts.find(({ id }) => id === String(request.accId));
    if (!account || !isServed(account)) refuse(400, 4002, 'Выберите рублёвый расчётный счёт');
    const record = findRecord(bank, company, account.id);
    const isOff = Number(request.actionChoice) === PackageActions.off;
    // Also checked for a new package: another request may have changed the account's package meanwhile.
    if (isOff || record || request.servicePackageIdOld) {
      // The request must name the package that the account has now. If the record's id is "7" and
      // the request says "5", or the record has gone, the answer is 409. Only a first package,
      // with no record and no old id, skips this check.
      if (!record || record.id !== request.servicePackageIdOld) refuse(409, 4093, 'Пакет этого счёта уже изменился');
    }
    // Ending a package costs nothing. The undefined variant is what tells onSent to end the
    // package instead of connecting one.
    if (isOff) return { account, variant: undefined, options: [], cents: 0 };
    const variant = findVariant(company, request.servicePackageIdNew) ?? refuse(400, 4002, 'Выберите пакет услуг');
    const offered = optionsOf(variant);
    // A single option that the variant doesn't offer refuses the whole request, so no option is
    // dropped silently.
    const options = (request.options ?? []).map(
      ({ serviceOptionIdNew }) =>
        offered.find(({ id }) => id === String(serviceOptionIdNew)) ?? refuse(400, 4002, 'Этой опции у пакета нет'),
    );
    // The same package is accepted again only if at least one option comes with it.
    if (record?.packageId === variant.servicePackageId && !options.length) refuse(400, 4002, 'У этого счёта уже такой пакет');
    return { account, variant, options, cents: getPackagePrice(variant, options) };
  }

  // Reads the request afresh for each hook, so a package or price that has changed since the
  // document was saved is noticed before money moves.
  const readDocument = ({ body, companyId }: BankDocument) => {
    const company = bank.company(companyId)!;
    return { company, ...read(body as unknown as ServicePackageRequestDto, company) };
  };

  registerDocument(bank, {
    type: DocumentTypes.service_package_request,
    title: 'Заявка на смену пакета услуг',
    check: (body, companyId) => void read(body as unknown as ServicePackageRequestDto, bank.company(companyId)!),
    checkSending: (document) => {
      const { account, cents } = readDocument(document);
      // With a price of 0 there is nothing to take, so the balance isn't checked.
      if (cents) ledgerOf(bank).check({ from: account.number, cents });
    },
    onSent: (document) => {
      const { account, cents, company, options, variant } = readDocument(document);
      if (variant) {
        // The fee comes first: if takeFee throws, the package isn't connected and the document
        // doesn't reach its final status.
        takeFee(bank, document, account.number, cents, `Комиссия за пакет услуг «${variant.servicePackageName}»`);
        connectPackage(bank, company, account.id, variant, options);
      } else endPackage(bank, company, account.id);
      document.status = DocumentStatuses.end;
    },
  });

  /** Takes the fees that are due on the given day, by default today. */
  app.post<{ Body?: { date?: string } }>('/sandbox/renew-packages', ({ body }) => {
    // Without a date dayjs gets undefined, which means the current moment.
    renewPackages(bank, dayjs(body?.date));
    return { ok: true };
  });

  // Runs once a minute. unref keeps this timer from holding the process open, and the onClose hook
  // stops it together with the app.
  const everyMinute = setInterval(() => renewPackages(bank), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});
