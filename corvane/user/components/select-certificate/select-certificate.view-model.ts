import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';

/** The choice of one of the user's certificates for a later step. */
export class SelectCertificateViewModel extends SelectSecurityTypeFormViewModel {}
