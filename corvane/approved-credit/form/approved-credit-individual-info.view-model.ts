/*
 * Extends the borrower form for a sole proprietor, whose earlier name and passport are asked for
 * only if a checkbox says that the data has changed. The checkbox drives everything: which fields
 * the form shows, which are enabled and which reach the model.
 */
import { startWith, takeUntil } from 'rxjs';

import { ApprovedCreditIndividualInfoModel } from 'corvane/approved-credit/data/approved-credit-borrower.models';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { BorrowerFormViewModel, consent, email, text } from './borrower-form.view-model';

/**
 * Names of controls, used both to hide the fields and to disable them, so the two can't drift
 * apart.
 */
export const previousDocuments = ['PreviousFullname', 'ReasonChange', 'PreviousPassport'];

/** A sole proprietor with their former passports. */
export class ApprovedCreditIndividualInfoViewModel extends BorrowerFormViewModel<ApprovedCreditIndividualInfoModel> {
  constructor(known: ApprovedCreditIndividualInfoModel) {
    super(() => new ApprovedCreditIndividualInfoModel(), known);
  }

  get hasPreviousDocuments(): boolean {
    return Boolean(this.getFormValue('IsPrevDocs'));
  }

  override get data(): FormControlViewModel[] {
    return super.data.filter(({ Name }) => this.hasPreviousDocuments || !previousDocuments.includes(Name));
  }

  override initialize(): void {
    super.initialize();
    // startWith runs both handlers once on subscribing, so the right state is there before the
    // user changes anything. PreviousPassport stays required as soon as the checkbox enables it,
    // while ReasonChange is required only next to a former name.
    const { IsPrevDocs, PreviousFullname, ReasonChange } = this.ControlsMap;
    // Hidden fields must not make the form invalid.
    IsPrevDocs.ValueChanges.pipe(startWith(undefined), takeUntil(this.takeUntil$)).subscribe(() => {
      for (const name of previousDocuments) this.ControlsMap[name].setDisabled(!this.hasPreviousDocuments, { emitEvent: false });
    });
    // A person who had another name has to say why it has changed.
    PreviousFullname.ValueChanges.pipe(startWith(undefined), takeUntil(this.takeUntil$)).subscribe(() =>
      ReasonChange.replaceOptions({ required: Boolean(PreviousFullname.CurrentValue) }, { emitEvent: false }),
    );
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      email('Email', 'Электронная почта'),
      new CheckboxFormControlViewModel('IsPrevDocs', false, { label: 'Обновлялись данные заемщика' }),
      text('PreviousFullname', 'Прежнее ФИО', { required: false }),
      text('ReasonChange', 'Причина изменения', { required: false }),
      text('PreviousPassport', 'Прежний паспорт'),
      consent('Consent', 'Согласен на обработку персональных данных и получение банком кредитных отчётов'),
    ];
  }

  override fromModel(known: ApprovedCreditIndividualInfoModel): void {
    const { previousFullname, previousPassport, reasonChange } = known;
    // Has to come before super.fromModel, which walks through data: with the checkbox still off,
    // the three former values would be filtered out and never filled in.
    this.setFormValue('IsPrevDocs', Boolean(previousFullname || previousPassport || reasonChange));
    super.fromModel(known);
  }

  override updateModel(model: ApprovedCreditIndividualInfoModel): void {
    super.updateModel(model);
    // The base class copies every control, the checkbox included, but it only steers the form and
    // is no part of the borrower's data.
    delete (model as { isPrevDocs?: boolean }).isPrevDocs;
    if (!this.hasPreviousDocuments) model.previousFullname = model.previousPassport = undefined;
    // Also covers the case above: once the former name is cleared, its reason goes with it. A
    // former passport alone is kept without a reason.
    if (!model.previousFullname) model.reasonChange = undefined;
  }
}
