/*
 * Registers the service claims as document kinds, each with a factory for its model, its signing
 * terms and, for some, a view of its own. `describe` builds a model once to read type, module and
 * title, then stores the factory for later use. The signing terms give the cost, the obstacle, the
 * subject and the rows to show. Claims are kept in two lists, and the export joins them and marks
 * the second as having no print form. To add a claim, put a `describe` call in the list that fits.
 */
import { inject } from '@angular/core';
import { map } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentDetailsKind, DocumentKind } from 'corvane/document/kinds/document-kind';
import {
  about,
  chargesService,
  free,
  lasting,
  lookUp,
  ofCompany,
  ofUser,
  ownRows,
  pageRows,
  repeatable,
  SigningTerms,
} from 'corvane/document/kinds/signing-terms';
import { ProductService } from 'corvane/products/core/product.service';
import { AcquiringContracts } from './acquiring-contracts.model';
import { ActionCreateOrderModel } from './action-create-order.model';
import { ChangeContactRkoModel } from './change-contact-rko.model';
import { ChangeEmailModel } from './change-email.model';
import { ChangeNumberOrderModel } from './change-number-order.model';
import { ChangeSecretWordOrderModel } from './change-secret-word-order.model';
import { ConturFocusCreateOrderCorporateModel, ConturFocusOffOrderCorporateModel } from './contur-focus-order.model';
import { Direct1cOrderModel } from './direct1c-order.model';
import { DocumentCorporateCardDetailsModel } from './document-corporate-card-details.model';
import { ConnectionApplicationModel, DisconnectionApplicationModel, ExtendPowersModel } from './employee-order.models';
import { PaycontrolOrderModel } from './paycontrol-order.model';
import { PushInformCreateOrderModel } from './push-inform-create-order.model';
import { VornectDocumentCreateMobileModel } from './vornect-document-create-mobile.model';

/**
 * Short names for the types that share a model class. The lists below map over them, and each
 * factory keeps its own type, so one class yields several kinds.
 */
const { cert_renew_paycontrol, direct1c_connect_request, direct1c_disconnect_request, request_paycontrol_off, request_paycontrol_on } =
  DocumentTypes;

/**
 * The views are imported on the first call, not when this registry loads. Later calls get the same
 * module from the loader's cache.
 */
const views = () => import('corvane/claims/views/service-order-views');

/**
 * Filled while the module loads. `describe` and `getName` can be used here although they stand
 * further down, because function declarations are hoisted.
 */
const printed: DocumentKind[] = [
  describe(() => new AcquiringContracts(), {
    cost: free,
    obstacle: lasting,
    subject: ofCompany,
    // The company's name is the only row, taken from the claim without any lookup.
    rows: ({ Fullname }: AcquiringContracts) => [['Компания', Fullname]],
  }),
  describe(() => new ActionCreateOrderModel(), {
    cost: chargesService,
    obstacle: lasting,
    subject: about(
      ({ AccNumber }: ActionCreateOrderModel) => AccNumber,
      ({ PromoId }) => PromoId,
    ),
    // The claim holds only the package's id, so the price comes from a lookup and is added after
    // the claim's own rows. If no package is found, the price row has no value. The currency is
    // fixed to roubles.
    rows: (claim: ActionCreateOrderModel) =>
      lookUp(
        () => import('corvane/rko/claims/find-ordered-package'),
        ({ findOrderedPackage }) => findOrderedPackage(claim.PackId ?? ''),
      ).pipe(map((found) => [...ownRows(claim), ['Стоимость', found && { amount: found.price, currencyISO: 'RUB' }]])),
  }),
  describe(
    () => new ChangeContactRkoModel(),
    {
      cost: free,
      obstacle: lasting,
      subject: about(
        ({ EmployeeFullname }: ChangeContactRkoModel) => EmployeeFullname,
        ({ ApplicationType }) => ApplicationType,
      ),
      rows: pageRows,
    },
    { view: () => views().then(({ ChangeContactRkoComponent }) => ChangeContactRkoComponent) },
  ),
  describe(() => new ConnectionApplicationModel(), { cost: free, obstacle: lasting, subject: about(getName), rows: ownRows }),
  describe(() => new ConturFocusCreateOrderCorporateModel(), {
    cost: chargesService,
    obstacle: lasting,
    subject: about(({ AccId }: ConturFocusCreateOrderCorporateModel) => AccId),
    rows: ownRows,
  }),
  describe(() => new ConturFocusOffOrderCorporateModel(), { cost: free, obstacle: lasting, subject: ofCompany, rows: ownRows }),
  describe(() => new DisconnectionApplicationModel(), { cost: free, obstacle: lasting, subject: about(getName), rows: ownRows }),
  describe(() => new DocumentCorporateCardDetailsModel(), {
    cost: free,
    obstacle: lasting,
    subject: repeatable,
    // `inject` works only in an injection context, so the caller has to run `rows` inside one. The
    // claim's id is turned into text before comparing, because `===` would not match a number with
    // a text. If no card matches, the row has no value.
    rows: ({ AccId }: DocumentCorporateCardDetailsModel) =>
      inject(ProductService)
        .getCards({ withBlocked: true })
        .pipe(map((cards) => [['Номер карты', cards.find(({ Id }) => Id === String(AccId))?.SmallNumber]])),
  }),
  describe(() => new ExtendPowersModel(), { cost: free, obstacle: lasting, subject: about(getName), rows: ownRows }),
  ...[direct1c_connect_request, direct1c_disconnect_request].map((type) =>
    describe(() => new Direct1cOrderModel(type), { cost: free, obstacle: lasting, subject: ofCompany, rows: ownRows }),
  ),
  ...[request_paycontrol_on, request_paycontrol_off, cert_renew_paycontrol].map((type) =>
    describe(() => new PaycontrolOrderModel(type), { cost: free, obstacle: lasting, subject: ofUser, rows: ownRows }),
  ),
  {
    ...describe(
      () => new VornectDocumentCreateMobileModel(),
      {
        cost: free,
        obstacle: lasting,
        subject: repeatable,
        // Puts the author's subject before the rows found by the lookup and ends with the 'page'
        // entry. The model passes no title to its base, which is why this kind sets `title` after
        // spreading the result of `describe`. Placed before the spread, it would be overwritten by
        // the empty one.
        rows: (statement: VornectDocumentCreateMobileModel) =>
          lookUp(
            () => import('corvane/mail/statement/describe-statement'),
            ({ describeStatement }) => describeStatement(statement),
          ).pipe(map((rows) => [['Тема', statement.Subject], ...rows, 'page'])),
      },
      { view: () => views().then(({ VornectDocumentComponent }) => VornectDocumentComponent) },
    ),
    title: 'Заявление',
  },
];

/** Claims that the bank can't print. */
const unprinted: DocumentKind[] = [
  describe(
    () => new ChangeEmailModel(),
    {
      cost: free,
      obstacle: lasting,
      subject: about(({ firstname, secondname }: ChangeEmailModel) => [firstname, secondname].filter(Boolean).join(' ')),
      rows: ownRows,
    },
    { view: () => views().then(({ ChangeEmailComponent }) => ChangeEmailComponent) },
  ),
  describe(
    () => new ChangeNumberOrderModel(),
    { cost: free, obstacle: lasting, subject: about(({ EmployeeName }: ChangeNumberOrderModel) => EmployeeName), rows: ownRows },
    { view: () => views().then(({ ChangeNumberComponent }) => ChangeNumberComponent) },
  ),
  describe(() => new ChangeSecretWordOrderModel(), { cost: free, obstacle: lasting, subject: ofUser, rows: ownRows }),
  describe(
    () => new PushInformCreateOrderModel(),
    {
      cost: free,
      obstacle: lasting,
      subject: about(({ DeviceId, EmployeeId }: PushInformCreateOrderModel) => [DeviceId ?? '', EmployeeId ?? '']),
      rows: ownRows,
    },
    { view: () => views().then(({ DocPushNotifyComponent }) => DocPushNotifyComponent) },
  ),
];

/**
 * Copies each unprinted kind with the flag set to false. Printed kinds don't get the flag at all,
 * so readers must treat a missing value differently from false.
 */
export const serviceOrderKinds: DocumentKind[] = [...printed, ...unprinted.map((kind) => ({ ...kind, hasPrintForm: false }))];

/** Takes type, module and title from the model itself. */
function describe(create: NonNullable<DocumentKind['create']>, signing: SigningTerms, details?: DocumentDetailsKind): DocumentKind {
  // The model made here is dropped after its three fields are read. As this happens for each kind
  // on load, the constructors must work without arguments, a DTO or an injection context. A model
  // without a type is registered as unknown.
  const { DocModule: module, DocType: type = DocumentTypes.unknown, Title: title } = create();
  // `create` is stored uncalled, so each later call makes a fresh model. `details` stays undefined
  // for kinds without a view of their own.
  return { type, module, title, isClaim: true, create, signing, details };
}

/** Employees are identified by name, as not all of these claims contain an id. */
function getName({
  FirstNameEmployee,
  LastNameEmployee,
  SecondNameEmployee,
}: ConnectionApplicationModel | DisconnectionApplicationModel | ExtendPowersModel): string {
  // Joins the same parts in the same order as the models' `_fullName`, which is protected and
  // can't be read from here. Change both together, or the subject will differ from the name in the
  // details table. Two employees with equal names give the same text.
  return [LastNameEmployee, FirstNameEmployee, SecondNameEmployee].filter(Boolean).join(' ');
}
