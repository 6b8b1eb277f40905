import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { ChangeEmailModel } from './change-email.model';
import { ChangeNumberOrderModel } from './change-number-order.model';
import { ChangeSecretWordOrderModel } from './change-secret-word-order.model';
import { PaycontrolOrderModel } from './paycontrol-order.model';
import { ServiceOrderModel } from './service-order.model';

const { cert_renew_paycontrol, request_paycontrol_off, request_paycontrol_on } = DocumentTypes;

const models: (() => ServiceOrderModel)[] = [
  () => new ChangeEmailModel(),
  () => new ChangeNumberOrderModel(),
  () => new ChangeSecretWordOrderModel(),
  ...[request_paycontrol_on, request_paycontrol_off, cert_renew_paycontrol].map((type) => () => new PaycontrolOrderModel(type)),
];

/** Each model knows its own type and title. */
export const serviceOrderKinds: DocumentKind[] = models.map((create) => {
  const { DocType: type = DocumentTypes.unknown, Title: title } = create();
  return { type, title, isClaim: true, create };
});
