import { Directive } from '@angular/core';
import { filter, map, merge, Subscription } from 'rxjs';

import type { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { ClaimIsThereError } from 'corvane/currency-control/unfinished-claims';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { pageAddresses } from '../page-addresses';

const feeQuestion = 'Данная услуга платная. Со стоимостью услуги можно ознакомиться на официальном сайте банка. Продолжить?';

/** The base of the form pages of currency control. A subclass provides its form's manager as `DocumentFormManagerService`. */
@Directive()
export abstract class CurrencyClaimPage<TForm extends DocumentCreateFormViewModel> extends DocumentFormPage<TForm> {
  /** The page that opens when the document has been sent. */
  protected readonly endAddress: string = `${pageAddresses.currencyControl}/documents`;
  /** The switches of services for which the bank charges a fee. */
  protected readonly paidServices: string[] = [];

  constructor(
    manager: DocumentFormManagerService<TForm>,
    protected readonly _control: CurrencyControlService,
  ) {
    super(manager);
  }

  /** Asks before a paid service is switched on. In a stored claim the user has already agreed to it. */
  protected override follow(form: TForm): Subscription {
    const chosen = this.paidServices.map((name) =>
      form.valueChanges(name).pipe(
        filter(Boolean),
        map(() => name),
      ),
    );
    return merge(...chosen).subscribe((name) =>
      this._modals.ask({ text: feeQuestion, yes: 'ОК' }).subscribe((agrees) => agrees || form.setFormValue(name, false)),
    );
  }

  /** Opens the claim that already exists instead of a second form. */
  protected override fail(error: ErrorModel): void {
    if (!(error instanceof ClaimIsThereError)) return super.fail(error);
    const { DocModule, DocType, Id } = error.claim;
    NotificationsService.showMessage(error.toString());
    this._ending.goOn(this._page, ['/cabinet/documents/claim', DocModule, DocType, Id]);
  }

  /** Tells the user that the document is sent only when the bank has it. */
  protected override finish(form: TForm, outcome: DocumentOutcome): void {
    this.tellAndGoOn(this._describe(form, outcome), [this.endAddress]);
  }
}
