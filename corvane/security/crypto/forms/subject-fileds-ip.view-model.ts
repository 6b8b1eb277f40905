/*
 * Defines the two required inputs that a sole proprietor adds to a certificate request. Company
 * has the same name as the control for companies, so its value can be carried over when the type
 * of subject changes.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SubjectFiledsBaseViewModel } from './subject-fileds-base.view-model';

/** The fields for a sole proprietor. */
export class SubjectFiledsIPViewModel extends SubjectFiledsBaseViewModel {
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('OgrnIP', '', { required: true, floatLabelMode: true, label: 'ОГРНИП', inputMode: 'numeric' }),
      new TextFormControlViewModel('Company', '', { required: true, floatLabelMode: true, label: 'Наименование ИП' }),
    ];
  }
}
