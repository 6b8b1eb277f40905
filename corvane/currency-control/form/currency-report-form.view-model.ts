import { takeUntil } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { EntitledPersonModel } from '../entitled-person.model';
import { ClaimExecutor, ExecutorControl } from './claim-executor';
import { CurrencyClaimFormViewModel } from './currency-claim-form.view-model';

/** The fields that all reports to currency control have. */
interface CurrencyReport extends DocumentBaseModel {
  Employee?: string;
  Phone?: string;
  UrgentRegistration: boolean;
  AccIdUrgComiss?: DocumentId;
}

export type ReportControl = ExecutorControl | 'UrgentRegistration' | 'AccIdUrgComiss';

/** The form of a report, with its contact person and the option of an urgent registration for a fee. */
export abstract class CurrencyReportFormViewModel<TModel extends CurrencyReport, TName extends string> extends CurrencyClaimFormViewModel<
  TModel,
  TName | ReportControl
> {
  IsUrgent = false;

  protected readonly _executor = new ClaimExecutor(this);

  override fromModel(report: TModel, editMode = false): void {
    super.fromModel(report, editMode);
    this._executor.fromModel(report);
    // A copy would cost another fee, so the user has to choose the urgent registration again.
    if (!editMode || !report.UrgentRegistration) return;
    this.setFormValue('UrgentRegistration', true, true, false);
    this.setFormValue('AccIdUrgComiss', report.AccIdUrgComiss, true, false);
  }

  override updateModel(report: TModel): void {
    super.updateModel(report);
    this._executor.updateModel(report);
    report.UrgentRegistration = !!this.getFormValue('UrgentRegistration');
    report.AccIdUrgComiss = report.UrgentRegistration ? this.getFormValue('AccIdUrgComiss')?.Id : undefined;
  }

  protected _getReportControls(
    persons: EntitledPersonModel[],
    products: PickableProduct[],
    limits?: AttachmentLimits,
  ): FormControlViewModel[] {
    const accounts = SelectProductFormControlItemViewModel.prepareBaseData(products);
    return [
      ...this._executor.getControls(persons),
      this._createFilesControl(limits),
      new CheckboxFormControlViewModel('UrgentRegistration', false, { label: 'Срочное оформление', showMessage: false }),
      new SelectProductFormControlViewModel('AccIdUrgComiss', undefined, accounts, {
        label: 'Счёт списания комиссии',
        required: true,
        disabled: true,
      }),
    ];
  }

  protected _startReport(): void {
    this._executor.initPersonValueChangesSub();
    this.valueChanges('UrgentRegistration')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isUrgent) => {
        this.IsUrgent = !!isUrgent;
        this._show(this.IsUrgent, 'AccIdUrgComiss');
      });
  }
}
