/*
 * Keeps, for each company, the contacts that get account notices by SMS or e-mail, and carries out
 * claims that add, change or remove them. A GET route hands out the stored list, while changes
 * come in through the registered document type. One validator, `read`, serves all three document
 * hooks, and `onSent` uses its result to rebuild the company's list as a new array.
 */
import type { SmsInformClaimDto } from 'corvane/claims/informing/sms-inform-create-order-corporate.model';
import { SmsInformActions } from 'corvane/claims/informing/sms-inform-actions.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import {
  InformChannel,
  parseInformType,
  parseOperationType,
  SmsInformOperTypesCodeCorporate,
} from 'corvane/products/accounts/enums/sms-informing';
import type { AccountSmsInformDto } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { velmoraProductOptions } from 'src/app.mobile/options/velmora-products.options';
import { registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { productBook } from './products';

/**
 * Entries are looked up by the pair of account id and contact, so both fields are made mandatory
 * here.
 */
type Informing = AccountSmsInformDto & Required<Pick<AccountSmsInformDto, 'accId' | 'contact'>>;

/**
 * A phone is exactly ten digits with no prefix: 9161234501 passes, 89161234501 does not. A channel
 * without a pattern here is refused in `read`.
 */
const contacts: Record<string, RegExp> = { [InformChannel.Sms]: /^\d{10}$/, [InformChannel.Email]: /^[^\s@]+@[^\s@]+\.[^\s@]+$/ };

/** The contacts that get notices about the accounts, by company. */
export function informingsOf(bank: Bank): Map<string, Informing[]> {
  // `onSent` calls `set` on the map returned here, so this relies on `keep` handing back the same
  // map for the key rather than building a new one.
  return bank.keep('informings', () => makeInformings(bank)).value;
}

/** Notices about operations by SMS and e-mail. Signed claims are carried out at once. */
export default feature('informing', ({ app, bank, at }) => {
  ProductModuleOptions.setOptions(velmoraProductOptions);
  app.get(at(ProductModuleOptions.Instance.ProductEndPoints.GetSmsInformAccounts), ({ company }) => ({
    smsInformAccountResponse: informingsOf(bank).get(company.id) ?? [],
  }));

  // Validates a claim against the current state and returns what `onSent` needs: the account, the
  // company's whole list and the entry being replaced. It relies on `refuse` never returning,
  // since the code after each refusal assumes that the check has passed.
  const read = (claim: SmsInformClaimDto, companyId: string) => {
    // The claim carries the account id as a string, hence `String(id)`. Closed accounts are
    // skipped, so a claim on one is refused whatever its action.
    const account =
      productBook(bank, bank.company(companyId)!).accounts.find(
        ({ id, status }) => String(id) === claim.accId && status !== ProductStatusType.CLOSE,
      ) ?? refuse(400, 4002, 'Выберите счёт');
    const all = informingsOf(bank).get(companyId) ?? [];
    // The channel is not part of the key: one contact can appear once per account.
    const find = (contact?: string) => all.find((known) => String(known.accId) === claim.accId && known.contact === contact);
    const isNew = claim.action === SmsInformActions.On;
    // Any action but On must name an existing entry through `oldContact`.
    const current = isNew ? undefined : (find(claim.oldContact) ?? refuse(400, 4002, 'Этот контакт уже не получает сообщений'));
    // Switching off needs no new contact, operations or period, so it leaves before those checks.
    if (claim.action === SmsInformActions.Off) return { account, all, current };

    // A missing or unknown channel finds no pattern, the optional call gives undefined, and the
    // claim is refused as if the contact were malformed.
    if (!contacts[claim.channel ?? '']?.test(claim.newContact ?? '')) refuse(400, 4002, 'Проверьте контакт');
    const kinds = parseOperationType(claim.newOperationType);
    if (!kinds.length) refuse(400, 4002, 'Выберите, о чём сообщать');
    const needsPeriod = kinds.includes('Income') || kinds.includes('Outcome');
    // The two sides must agree. Income without a valid inform type is refused, and so is a claim
    // with neither Income nor Outcome that still carries one.
    if (needsPeriod !== Boolean(parseInformType(claim.newInformType))) refuse(400, 4002, 'Проверьте периодичность');
    const taken = find(claim.newContact);
    // Comparing with `current` lets an entry be edited while it keeps its contact. For a new claim
    // `current` is undefined, so any match is a duplicate.
    if (taken && taken !== current) refuse(400, 4002, 'Этот контакт уже получает сообщения по выбранному счёту');
    return { account, all, current };
  };

  registerDocument(bank, {
    type: DocumentTypes.doc_sms_inform,
    title: 'Заявка на информирование',
    check: (body, companyId) => void read(body, companyId),
    checkSending: ({ body, companyId }) => void read(body, companyId),
    onSent: (document) => {
      const claim = document.body as SmsInformClaimDto;
      // The claim is read again because the list may have changed since it was first checked.
      const { account, all, current } = read(claim, document.companyId);
      const wanted: Informing[] =
        claim.action === SmsInformActions.Off
          ? []
          : [
              {
                accId: account.id!,
                accNumber: account.number,
                contact: claim.newContact!,
                channel: claim.channel,
                informType: claim.newInformType,
                operationType: claim.newOperationType,
                period: claim.newPeriod,
              },
            ];
      // `current` is dropped by object identity, so it must come from the same `read` as `all`.
      // Adding drops nothing, switching off adds nothing, and a changed entry moves to the end.
      informingsOf(bank).set(document.companyId, [...all.filter((known) => known !== current), ...wanted]);
      document.status = DocumentStatuses.end;
    },
  });
});

function makeInformings(bank: Bank): Map<string, Informing[]> {
  const [main] = productBook(bank, bank.company('1001')!).accounts;
  const { Arrest, Income, Outcome } = SmsInformOperTypesCodeCorporate;
  // Shared by both entries below. The e-mail one resets `informType` after the spread, because
  // arrest notices take no inform type under the rule in `read`.
  const informing = { accId: main.id!, accNumber: main.number, informType: 'HOUR', period: 'MONTH' };
  return new Map([
    [
      '1001',
      [
        { ...informing, contact: '9161234501', channel: InformChannel.Sms, operationType: [Income, Outcome].join() },
        {
          ...informing,
          contact: 'buh@severveter.example',
          channel: InformChannel.Email,
          operationType: String(Arrest),
          informType: undefined,
        },
      ],
    ],
  ]);
}
