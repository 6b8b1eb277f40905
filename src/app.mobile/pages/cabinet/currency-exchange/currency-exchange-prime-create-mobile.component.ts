/*
 * Serves both new and stored orders, told apart by the route: the query presets account and
 * currencies, and a path parameter gives the type of a stored order. Before an action goes to the
 * base class, the state of the quote is checked and passed to the model. The notices depend on the
 * kind of order as well as on the outcome.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import {
  CurrencyExchangePrimeFormManagerService,
  ExchangeFormConfig,
} from 'corvane/currency-exchange/form/currency-exchange-prime-form-manager.service';
import { CurrencyExchangePrimeFormViewModel } from 'corvane/currency-exchange/form/currency-exchange-prime-form.view-model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { CurrencyExchangePrimeFormMobileComponent } from 'src/app.mobile/custom.module/currency-exchange/currency-exchange-prime-form-mobile.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** Orders an exchange. */
@Component({
  selector: 'currency-exchange-prime-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencyExchangePrimeFormMobileComponent, FormPageComponent],
  template: `
    <app-form-page title="Обмен валют" [page]="this">
      @if (Model) {
        <currency-exchange-prime-form [Model]="Model" />
      }
    </app-form-page>
  `,
})
export class CurrencyExchangePrimeCreateMobileComponent extends DocumentFormPage<CurrencyExchangePrimeFormViewModel, ExchangeFormConfig> {
  protected override readonly notices: Partial<Record<DocumentOutcome, string>> = {
    saved: 'Поручение сохранено. Подпишите его, пока действует курс.',
    sent: 'Поручение отправлено в банк.',
  };

  /**
   * The manager is provided on the parent route and not by this component, so the pages below that
   * route share one instance.
   */
  constructor(formManager: CurrencyExchangePrimeFormManagerService) {
    super(formManager);
  }

  protected override getConfig(): ExchangeFormConfig {
    const { accId, buy, sell } = this._route.snapshot.queryParams;
    // The query's accId is passed on as srcId. Parameters missing from the address are undefined,
    // and as they stand after the spread, they replace base values of the same name even then.
    return { ...super.getConfig(), srcId: accId, buy, sell };
  }

  /** The address has the type of the stored order that is to be read. */
  protected createForm(): CurrencyExchangePrimeFormViewModel {
    const form = new CurrencyExchangePrimeFormViewModel();
    // The path for a new order has no docType, so the form keeps its initial type there.
    form.DocType = this._route.snapshot.params['docType'] ?? form.DocType;
    return form;
  }

  /** Only an order at the bank's firm rate has a time limit to tell of. */
  protected override getNotice(outcome: DocumentOutcome, model: CurrencyExchangePrimeFormViewModel): string | undefined {
    // A saved order with isBank false gets no notice. A saved one with isBank true, and any sent
    // one, get the text from the base class.
    return outcome === 'saved' && !model.isBank ? undefined : super.getNotice(outcome, model);
  }

  /** The rate may have expired while the phone slept and no timer ran. */
  override toAction(action: string): void {
    // While the quote is still awaited, or before there is a Model, the action is dropped and not
    // queued: the user has to tap again.
    if (this.Model && !this.Model.Quote.IsWaiting) {
      // This comes before the base call, so the action is handled with the state of the rate at
      // the tap and not at the last timer tick.
      this.Model.setExpiredRate(this.Model.Quote.IsExpired);
      super.toAction(action);
    }
  }
}
