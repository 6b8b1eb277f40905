/*
 * Adds an optional position after the company's own inputs. Those come from the parent class, so a
 * change there also shows up for employees.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SubjectFiledsUlViewModel } from './subject-fileds-ul.view-model';

/** The fields for a company's employee. */
export class SubjectFiledsUlEmployeeViewModel extends SubjectFiledsUlViewModel {
  override getControls(): FormControlViewModel[] {
    return [...super.getControls(), new TextFormControlViewModel('Position', '', { floatLabelMode: true, label: 'Должность' })];
  }
}
