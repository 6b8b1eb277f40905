/*
 * Binds the shared currency claim page to one kind of letter: the component supplies the view
 * model, the notices and the closing address, and leaves the course of the form to
 * CurrencyClaimPage. The provider puts ContractInqAggregFormManagerService behind the general
 * DocumentFormManagerService token, so an injection of the general manager at this component gets
 * the one for this letter. The fields are drawn only once Model is set.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContractInqAggregFormManagerService } from 'corvane/currency-control/aggregator/contract-inq-aggreg-form-manager.service';
import { ContractInqAggregFormViewModel } from 'corvane/currency-control/aggregator/contract-inq-aggreg-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { letterNotices } from 'corvane/mail/letter-notices';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { SendMessageAggregFormComponent } from '../mail/send-message-aggreg-form.component';
import { pageAddresses } from '../page-addresses';
import { CurrencyClaimPage } from './currency-claim-page';

/** Writes to currency control about a contract with an aggregator abroad. */
@Component({
  selector: 'nonresident-aggregator',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractInqAggregFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, SendMessageAggregFormComponent],
  template: `
    <app-form-page title="Контракт с нерезидентом-агрегатором" [page]="this">
      @if (Model) {
        <app-send-message-aggreg-form [model]="Model" />
      }
    </app-form-page>
  `,
})
export class NonresidentAggregatorComponent extends CurrencyClaimPage<ContractInqAggregFormViewModel> {
  /**
   * The type is partial, so an outcome without an entry simply has no text here.
   */
  protected override readonly notices: Partial<Record<DocumentOutcome, string>> = letterNotices;
  /** What is sent is a letter, so the user finds it among the letters. */
  protected override readonly endAddress = pageAddresses.letters;

  /**
   * Gives a new view model on each call, so no input is carried over from an earlier form.
   */
  protected createForm(): ContractInqAggregFormViewModel {
    return new ContractInqAggregFormViewModel();
  }
}
