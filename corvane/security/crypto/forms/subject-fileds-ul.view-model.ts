/*
 * Defines the required inputs that describe a company in a certificate request. The form for a new
 * certificate takes Department out again after creating them. It also cuts the bank's name for the
 * company to the same companyNameLength that limits typing here.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { companyNameLength } from 'corvane/security/crypto/request/create-csr.model';
import { SubjectFiledsBaseViewModel } from './subject-fileds-base.view-model';

/** The fields for a company. */
export class SubjectFiledsUlViewModel extends SubjectFiledsBaseViewModel {
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Company', '', { required: true, label: 'Организация', maxLength: companyNameLength }),
      new TextFormControlViewModel('Department', '', { required: true, floatLabelMode: true, label: 'Отдел' }),
      new TextFormControlViewModel('Ogrn', '', { required: true, floatLabelMode: true, label: 'ОГРН', inputMode: 'numeric' }),
    ];
  }
}
