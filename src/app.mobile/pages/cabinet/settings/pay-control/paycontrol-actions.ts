import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { PaycontrolRequestTypes } from './pay-control.service';

export type PaycontrolAction = 'on' | 'off' | 'renew';

/** The request that each action sends, and the type of the claim that the bank creates for it. */
export const paycontrolActions: Record<PaycontrolAction, { kind: PaycontrolRequestTypes; docType: DocumentTypes }> = {
  on: { kind: PaycontrolRequestTypes.paycontrol_on, docType: DocumentTypes.request_paycontrol_on },
  off: { kind: PaycontrolRequestTypes.paycontrol_off, docType: DocumentTypes.request_paycontrol_off },
  renew: { kind: PaycontrolRequestTypes.paycontrol_renew, docType: DocumentTypes.cert_renew_paycontrol },
};
