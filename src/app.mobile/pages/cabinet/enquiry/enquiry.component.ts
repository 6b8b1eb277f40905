/*
 * Lets the user fill in an order of references and decides what follows once it is done. The base
 * class drives the form with the manager passed to it; this class adds the configuration, an empty
 * order and the ending. The list is drawn only once `Model` is set.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { EnquiryFormConfig, EnquiryFormManagerService } from 'corvane/claims/enquiry/enquiry-form-manager.service';
import { EnquiryOrderViewModel } from 'corvane/claims/enquiry/enquiry-order.view-model';
import { describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { EnquiriesFormComponent } from './enquiries-form.component';

/** Orders references from the bank, several at once. */
@Component({
  selector: 'enquiry-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EnquiriesFormComponent, FormPageComponent],
  template: `
    <app-form-page title="Заказать справку" [page]="this">
      @if (Model) {
        <enquiries-form [Model]="Model" />
      }
    </app-form-page>
  `,
})
export class EnquiryComponent extends DocumentFormPage<EnquiryOrderViewModel, EnquiryFormConfig> {
  constructor(formManager: EnquiryFormManagerService) {
    super(formManager);
  }

  protected override getConfig(): EnquiryFormConfig {
    // Read from a snapshot, so a later change of the query goes unnoticed. Without the parameter
    // the code is undefined.
    return { initialEnquiryCode: this._route.snapshot.queryParams['initialCode'] };
  }

  protected createForm(): EnquiryOrderViewModel {
    return new EnquiryOrderViewModel();
  }

  /** A single reference gets its own result page; several open the list of claims. */
  protected override finish(order: EnquiryOrderViewModel, outcome: DocumentOutcome): void {
    // Expects at least one reference, as the id of the first is read below.
    const [enquiry, ...others] = order.EnquiryForms;
    if (!others.length) {
      // Has to precede the call, so that the base class finds the reference's id on the order.
      order.Id = enquiry.Id;
      super.finish(order, outcome);
      return;
    }
    this.tellAndGoOn(severalTexts[outcome] ?? describeOutcome(outcome, true), ['/cabinet/documents'], { selectedTab: 'claims' });
  }
}

/**
 * Outcomes without an entry get the general text of `describeOutcome`. The constant may stand
 * below the class because it is read only when `finish` runs.
 */
const severalTexts: Partial<Record<DocumentOutcome, string>> = {
  saved: 'Заявки сохранены.',
  signed: 'Заявки подписаны и ждут остальных подписей.',
  sent: 'Заявки отправлены в банк.',
  not_sent: 'Заявки подписаны, но не отправлены в банк.',
};
