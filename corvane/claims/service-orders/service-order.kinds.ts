import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentDetailsKind, DocumentKind } from 'corvane/document/kinds/document-kind';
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

const { cert_renew_paycontrol, direct1c_connect_request, direct1c_disconnect_request, request_paycontrol_off, request_paycontrol_on } =
  DocumentTypes;

const views = () => import('corvane/claims/views/service-order-views');

const printed: DocumentKind[] = [
  describe(() => new AcquiringContracts()),
  describe(() => new ActionCreateOrderModel()),
  describe(() => new ChangeContactRkoModel(), { view: () => views().then(({ ChangeContactRkoComponent }) => ChangeContactRkoComponent) }),
  describe(() => new ConnectionApplicationModel()),
  describe(() => new ConturFocusCreateOrderCorporateModel()),
  describe(() => new ConturFocusOffOrderCorporateModel()),
  describe(() => new DisconnectionApplicationModel()),
  describe(() => new DocumentCorporateCardDetailsModel()),
  describe(() => new ExtendPowersModel()),
  ...[direct1c_connect_request, direct1c_disconnect_request].map((type) => describe(() => new Direct1cOrderModel(type))),
  ...[request_paycontrol_on, request_paycontrol_off, cert_renew_paycontrol].map((type) => describe(() => new PaycontrolOrderModel(type))),
  {
    ...describe(() => new VornectDocumentCreateMobileModel(), {
      view: () => views().then(({ VornectDocumentComponent }) => VornectDocumentComponent),
    }),
    title: 'Заявление',
  },
];

/** Of these the bank has no print form. */
const unprinted: DocumentKind[] = [
  describe(() => new ChangeEmailModel(), { view: () => views().then(({ ChangeEmailComponent }) => ChangeEmailComponent) }),
  describe(() => new ChangeNumberOrderModel(), { view: () => views().then(({ ChangeNumberComponent }) => ChangeNumberComponent) }),
  describe(() => new ChangeSecretWordOrderModel()),
  describe(() => new PushInformCreateOrderModel(), { view: () => views().then(({ DocPushNotifyComponent }) => DocPushNotifyComponent) }),
];

export const serviceOrderKinds: DocumentKind[] = [...printed, ...unprinted.map((kind) => ({ ...kind, hasPrintForm: false }))];

/** Each model knows its own type and title. */
function describe(create: NonNullable<DocumentKind['create']>, details?: DocumentDetailsKind): DocumentKind {
  const { DocModule: module, DocType: type = DocumentTypes.unknown, Title: title } = create();
  return { type, module, title, isClaim: true, create, details };
}
