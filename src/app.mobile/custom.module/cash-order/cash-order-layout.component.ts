import { Directive } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Subject, Subscription } from 'rxjs';

import { CashOrderFormManagerService } from 'corvane/claims/cash-order/cash-order-form-manager.service';
import { CashOrderBaseViewModel } from 'corvane/claims/cash-order/form/cash-order-base.view-model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { WorktimePipe } from 'corvane/shared/pipes/worktime.pipe';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** A claim about cash in two steps: first the amount, then the place and the time. The result says when to come. */
@Directive()
export abstract class CashOrderLayoutComponent<TForm extends CashOrderBaseViewModel> extends DocumentFormPage<TForm> {
  readonly steps = 2;
  readonly setStep$ = new Subject<number>();

  /** The title shown when the bank has received the claim. */
  protected abstract readonly successTitle: string;
  protected override readonly nextPage = ['/cabinet/main'];

  constructor(
    formManager: CashOrderFormManagerService,
    private readonly _translate: TranslateService,
  ) {
    super(formManager as never);
  }

  protected override follow(): Subscription {
    return this.setStep$.subscribe((step) => this.onStepChanged(step));
  }

  onStepChanged(step: number): void {
    this.currentStep = step;
  }

  /** An unfinished step stays open and shows the missing fields. */
  nextStep(): void {
    const { Model } = this;
    if (!Model) return;
    Model.checkTotals();
    if (Model.Step1ControlsValid) this.onStepChanged(2);
    else {
      Model.markStepAsTouched();
      this.attempts++;
    }
  }

  previousStep(): void {
    this.onStepChanged(1);
  }

  /** Compares the sums again, as the last keystroke may not have been checked yet. */
  override toAction(action: string): void {
    const { Model } = this;
    Model?.checkTotals();
    if (Model && !Model.Step1ControlsValid) {
      this.previousStep();
      // Waits until the fields of the first step are drawn.
      setTimeout(() => this.nextStep());
    } else super.toAction(action);
  }

  protected override getResult(model: TForm, outcome: DocumentOutcome): SuccessSendModel {
    if (outcome !== 'sent') return {};
    const day = formatDateTostring(model.getFormValue('IssueDate'));
    const { Addr, Objname, Worktime } = model.Offices.office ?? {};
    const place = [Objname, Addr, Worktime && new WorktimePipe(this._translate).transform(Worktime)].filter(Boolean).join(', ');
    const text = `${this._translate.instant('Приходите в отделение банка')} ${day}`;
    return { title: this.successTitle, text: place ? `${text}: ${place}` : text };
  }
}
