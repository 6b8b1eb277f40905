/*
 * Describes the fields for a key container and copies the entered path and the mark for an
 * existing container into a PseModel. The check of the path depends on the chosen kind of
 * container, so the two fields are linked through the kind's control.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PseModel, PseType } from 'corvane/security/crypto/request/pse.model';
import { psePathValidator } from 'corvane/security/crypto/request/pse-path-validator';

/** The form to create or import a key container. */
export class AddPseFormViewModel extends FormBaseViewModel<PseModel> {
  constructor() {
    super(() => new PseModel());
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const kinds = [
      new SelectItemModel(PseType.File, 'Файл'),
      new SelectItemModel(PseType.IKey, 'iKey'),
      new SelectItemModel(PseType.EToken, 'eToken'),
    ];
    // Created before the list because psePathValidator needs its Control. It starts as File, so
    // the path is first checked against that kind.
    const kind = new SelectFormControlViewModel('PseType', PseType.File, kinds, { required: true, label: 'Тип контейнера' });
    return [
      kind,
      new TextFormControlViewModel('PsePath', '', {
        required: true,
        label: 'Путь к контейнеру',
        customValidators: psePathValidator(kind.Control),
      }),
      new CheckboxFormControlViewModel('PseExists', false, { label: 'Контейнер уже есть' }),
    ];
  }

  /**
   * The names given to getFormValue must match those in getControls. Boolean makes an empty or
   * missing checkbox value false, so PseExists is a real boolean.
   */
  override updateModel(model: PseModel): void {
    model.PsePath = this.getFormValue('PsePath');
    model.PseExists = Boolean(this.getFormValue('PseExists'));
  }
}
