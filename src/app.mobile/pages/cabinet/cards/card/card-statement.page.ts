/*
 * Orders a statement file for one card over a chosen period. The period lives in a date range
 * form, the format in printType, and both are read only when the user asks for the file.
 * getStatement() then puts them into a print model, looks up the account, adds it to the model and
 * passes the result to the export service. One loading flag covers the whole chain, and its
 * subscription is tied to the visit of the page.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { finalize, map, switchMap } from 'rxjs';

import { DateRangeFormViewModel } from 'corvane/core/forms/date-range/date-range-form.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { PrintStatementsTypeEnum, PrintTypes } from 'corvane/history/statements/print-types';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PrintTile } from 'corvane/statement/account-numbers/print-tile';
import { StatementExportService } from 'corvane/statement/print/statement-export.service';
import { CardAreaPage } from 'src/app.mobile/custom.module/cards/card-area-page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FormatTilesComponent } from '../../statement/order/format-tiles.component';

/**
 * Counts both the first and the last day, so code that measures the distance between them uses one
 * less. The text in the template states the same limit and must be changed along with it.
 */
const mostDays = 31;

/** A file with the operations of one card in a period. */
@Component({
  selector: 'card-statement-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateRangePickerFormControlComponent,
    FormatTilesComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Выписка по карте" [onBack]="toCard" [of]="reading" [emptyText]="goneText">
      @if (Card) {
        <app-container-with-shadow>
          <p class="holder">
            {{ Card.Model.CardHolderName || (Card.Title | translate) }}
            <small>{{ Card.SmallNumber }}</small>
          </p>
          <date-range-picker-control [model]="Model.ControlsMap['DateRange']" [form]="Model.Form" />
          <small>{{ 'Период выписки не должен превышать 31 день' | translate }}</small>
          <format-tiles [tiles]="printTypes" [selected]="printType" (choose)="selectPrintType($event)" />
        </app-container-with-shadow>
        <app-custom-button [loading]="isLoading" (click)="getStatement()">{{ 'Получить выписку' | translate }}</app-custom-button>
      }
    </app-page>
  `,
  styles: `
    app-container-with-shadow {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
      margin-bottom: var(--space-4);
    }

    .holder {
      overflow-wrap: anywhere;
    }
  `,
})
export class CardStatementPage extends CardAreaPage implements OnDestroy {
  readonly printTypes: PrintTile[] = [
    { id: 0, name: 'PDF', value: PrintTypes.Pdf },
    { id: 1, name: 'XLSX', value: PrintTypes.Xlsx },
  ];
  /**
   * The start is 30 days before the bank's today: with today 31 January it is 1 January, which
   * makes 31 days in all. The allowed length is 30 for the same reason. The dates are passed as
   * functions, so "today" can be worked out when it is needed.
   */
  readonly Model = new DateRangeFormViewModel(
    () =>
      dayjs(getBankNow())
        .subtract(mostDays - 1, 'day')
        .toDate(),
    getBankNow,
    { label: 'Период', modalMode: true, maxDate: getBankNow, maxPeriodLength: mostDays - 1 },
  );
  Card?: CardListItemViewModel;
  /**
   * Takes PDF as the start value. Fields are initialised in the order they are written, so this
   * one has to stay below printTypes.
   */
  printType = this.printTypes[0];
  isLoading = false;

  constructor(
    private readonly _products: ProductService,
    private readonly _statements: StatementExportService,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  /**
   * The form model holds its own subscriptions, which are not part of the visit and so are
   * released here.
   */
  ngOnDestroy(): void {
    this.Model.unsubscribeFromChanges();
  }

  selectPrintType(type: PrintTile): void {
    this.printType = type;
  }

  getStatement(): void {
    // Ignores a tap before the card has been read, and a second tap while a file is still on its
    // way, so one order runs at a time.
    if (!this.card || this.isLoading) return;
    const model = new HistoryPrintModel();
    model.Type = PrintStatementsTypeEnum.Cards;
    model.PrintType = this.printType.value;
    model.DateRange = this.Model.getFormValue('DateRange')!;
    model.CardId = this.card.Id;
    this.isLoading = true;
    // An account that isn't found gives an empty product list and the export still goes ahead. The
    // finalize step resets the flag on success, on failure and on unsubscribing alike, so the
    // button can't stay in its loading state.
    const order = this._products.getProductById(this.accId, ProductTypes.Account).pipe(
      map((account) => Object.assign(model, { Products: account ? [account] : [] })),
      switchMap((asked) => this._statements.export(asked)),
      finalize(() => (this.isLoading = false)),
    );
    // Adding the subscription to the visit lets the order end together with it. Errors from the
    // account lookup and from the export both arrive at this one handler.
    this._visit.add(order.subscribe({ error: (failure) => this._modals.showError(failure) }));
  }

  protected override show(card: CardModel): void {
    this.Card = new CardListItemViewModel(card);
  }
}
