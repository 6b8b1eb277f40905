/*
 * Opens a form for a new or an existing payment purpose, saves what it submits, and deletes a
 * purpose after a confirmation. Creating and updating both end in `edit`, which closes the form
 * itself once the dictionary reports success. A failure arrives either as an answer without
 * success or as a stream error, and both are shown in the same way.
 */
import { Injectable, Type } from '@angular/core';
import { filter, finalize, switchMap, takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { DescriptionEditMobileComponent } from './description-edit-mobile.component';

/** Lets the user write, change and delete the company's saved payment purposes. */
@Injectable()
export class AppDescriptionActionService extends DescriptionActionService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _dictionary: DictionaryService,
  ) {
    super();
  }

  /**
   * `description` is a template here: its text alone is copied into a fresh model, so nothing else
   * of the source record goes along.
   */
  protected override create(isCurrency: boolean, modalComponent?: Type<unknown>, description?: PaymentPurposeModel): void {
    const kind = isCurrency ? 'purpose_fc' : 'purpose';
    this.edit(Object.assign(new PaymentPurposeModel(null, kind), { Purpose: description?.Purpose }), modalComponent);
  }

  protected override update(description?: PaymentPurposeModel, modalComponent?: Type<unknown>): void {
    if (description) this.edit(description, modalComponent);
  }

  protected override delete(description?: PaymentPurposeModel): void {
    if (!description) return;
    // A refusal stops at the filter, so `deletePurpose` isn't called.
    this._modals
      .ask({ title: 'Удалить назначение платежа?', text: escapeHtml(description.Purpose), yes: 'Удалить' })
      .pipe(
        filter(Boolean),
        switchMap(() => this._dictionary.deletePurpose(description)),
      )
      .subscribe({
        next: ({ ErrorModel, IsSuccess }) => !IsSuccess && this._modals.showError(ErrorModel),
        error: (error) => this._modals.showError(error),
      });
  }

  private edit(description: PaymentPurposeModel, modalComponent?: Type<unknown>): void {
    // The cast is unchecked: a component passed in has to offer `initialize`, `submit`, `cancel`
    // and `isSaving` as the default one does.
    const component = (modalComponent ?? DescriptionEditMobileComponent) as Type<DescriptionEditMobileComponent>;
    const container = this._modals.showModal(component);
    const form = container.InnerComponent.instance;
    form.initialize(description);
    // The subscription outlives a failed save, so the user can correct the text and submit again.
    // `cancel` ends it for later submits; a save already under way runs on.
    form.submit.pipe(takeUntil(form.cancel)).subscribe((model: PaymentPurposeModel) => {
      form.isSaving = true;
      this._dictionary
        .editPurpose(model)
        .pipe(finalize(() => (form.isSaving = false)))
        .subscribe({
          next: ({ IsSuccess, ErrorModel }) => (IsSuccess ? container.close() : this._modals.showError(ErrorModel)),
          error: (error) => this._modals.showError(error),
        });
    });
    void container.open();
  }
}
