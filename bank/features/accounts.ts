/*
 * Handles the claims to open and to close a company's accounts, and lists claims and minimum
 * balances for the app. A closing claim stops at "in progress" once sent, whereas an opening claim
 * is carried out at once. `read` resolves the opening claim's codes into a currency, an office, a
 * paying account and a package. It runs when the claim is saved, before it is sent and again while
 * it is carried out, so each step works with current data.
 */
import dayjs from 'dayjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { velmoraProductOptions } from 'src/app.mobile/options/velmora-products.options';
import { createMinimumBalances } from '../accounts/minimum-balance';
import type { CreateAccountDto } from 'corvane/products/accounts/opening/create-account.dto';
import { offices, branchOf } from '../atms/office-directory';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf } from '../ledger/ledger';
import { findFeeAccount, takeFee } from '../payments/fees';
import { openAccount } from '../products/books';
import { connectPackage } from '../rko/package-book';
import { optionsOf, variantsFor } from '../rko/tariffs';
import { answerPublicService } from './dictionaries';
import { productBook } from './products';

const { account_closure, request_open_acc } = DocumentTypes;

/** The fee for opening an account in a foreign currency, in hundredths of a rouble. */
const currencyAccountFee = 1_500_00;

/** The claims to open and to close accounts. */
export default feature('accounts', ({ app, bank, at }) => {
  // Must run before the routes are registered, as the path of the minimum balances is read from
  // these options below.
  ProductModuleOptions.setOptions(velmoraProductOptions);

  /** Returns the claims of a type, with the type as the key. */
  app.get<{ Querystring: { doc_module?: string; doc_type?: string } }>(
    at(`${EndPoints.ClientRestPath}document/fordates`),
    ({ company, query, user }) => {
      const { doc_module: module = DocumentModules.rozuvoz, doc_type: type = '' } = query;
      // `kindOf` refuses an unregistered type with 404, so a wrong type isn't mistaken for an
      // empty list.
      const found = documentsOf(bank).of(company.id, documentsOf(bank).kindOf(type).type);
      return {
        [type]: found.filter((document) => document.module === module).map((document) => documentsOf(bank).toDto(document, user.login)),
      };
    },
  );

  app.get(at(ProductModuleOptions.Instance.ProductEndPoints.GetNsoContracts), ({ company }) => ({
    nso: createMinimumBalances(productBook(bank, company)),
  }));

  /** An employee of the bank first checks the company's debts. */
  registerDocument(bank, {
    type: account_closure,
    title: 'Заявление на закрытие счета',
    // Runs after the engine has set the status to `send`, and replaces it.
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });

  // Throws a refusal at the first choice that doesn't fit, and changes nothing in the claim.
  function read(claim: CreateAccountDto, company: Company) {
    const currencies = answerPublicService(bank, { service: DictionaryTypes.currency }) as DictionaryItemDto[];
    const currency = currencies.find(({ code }) => code === claim.currTypeId) ?? refuse(400, 4002, 'Выберите валюту счёта');
    // The office must also lie in the company's own branch: its code has to begin with the
    // branch's code.
    const office =
      offices.find(({ absCode }) => absCode === claim.officeCode && String(absCode).startsWith(branchOf(company))) ??
      refuse(400, 4002, 'Выберите отделение банка');
    const isRuble = currency.isoCode === 'RUB';
    // Request type '1' goes with roubles and with no other currency; a mismatch in either
    // direction is refused.
    if (isRuble !== (claim.requestType === '1')) refuse(400, 4002, 'Валюта не подходит для такой заявки');

    // An account in roubles is opened without this fee, so `payer` stays undefined and the later
    // steps skip the check and the charge.
    const payer = isRuble ? undefined : findFeeAccount(bank, company, claim.commissAccount, 'number');
    // Only a `standardTarif` of '0' makes `packetId` count. With another value the package is
    // ignored.
    const variant = claim.standardTarif === '0' ? variantsFor(company).find(({ id }) => id === claim.packetId) : undefined;
    if (claim.standardTarif === '0' && !variant) refuse(400, 4002, 'Выберите пакет услуг');
    const wanted = [claim.option1AbsId, claim.option3AbsId].filter(Boolean);
    const options = variant ? optionsOf(variant).filter(({ absId }) => wanted.includes(String(absId))) : [];
    // Fewer matches than wanted ids means that one is unknown: two wanted and one found gives 1 <
    // 2. Without a package the list is empty, so any chosen option is refused.
    if (options.length < wanted.length) refuse(400, 4002, 'Этой опции у пакета нет');
    return { currency, office, payer, variant, options };
  }

  // Reads a stored claim afresh. Copies are added without `check`, so for them this is the first
  // validation.
  const readDocument = ({ body, companyId }: BankDocument) => {
    const company = bank.company(companyId)!;
    return { company, ...read(body as CreateAccountDto, company) };
  };

  registerDocument(bank, {
    type: request_open_acc,
    title: 'Заявка на открытие счета',
    check: (body, companyId) => void read(body as CreateAccountDto, bank.company(companyId)!),
    checkSending: (document) => {
      const { payer } = readDocument(document);
      // The engine calls this for all documents of a request before it carries out the first, so a
      // lack of money is noticed before any account is opened.
      if (payer) ledgerOf(bank).check({ from: payer.number, cents: currencyAccountFee });
    },
    onSent: (document) => {
      const { company, currency, office, options, payer, variant } = readDocument(document);
      // The account has to exist first, as the fee's description contains its number and the
      // package is connected to its id.
      const account = openAccount(company, productBook(bank, company), String(currency.isoCode), String(currency.code), {
        openDate: dayjs().format('YYYY-MM-DD'),
        beginDate: dayjs().format('YYYY-MM-DD'),
        operDepCode: String(office.absCode),
        officeCode: branchOf(company),
      });
      if (payer) takeFee(bank, document, payer.number, currencyAccountFee, `Комиссия за открытие счёта ${account.number}`);
      // The new account has no money yet, so the package's fee is taken at the end of its first period.
      if (variant) connectPackage(bank, company, account.id, variant, options, document.body['packetProlong'] !== '0');
      // Keeps the number of the opened account with the claim.
      Object.assign(document.body, { openedAccount: account.number });
      document.status = DocumentStatuses.end;
    },
  });
});
