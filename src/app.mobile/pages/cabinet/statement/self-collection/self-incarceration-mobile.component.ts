/*
 * Lists the operations whose purpose can be changed, page by page, and passes the tapped one on to
 * the page that changes it. `PagedList` owns the items and the loading state; the getters only
 * expose them to the template. The list is opened whenever the view is entered and cleared when it
 * is left, so its contents last for one visit. A tap puts the operation into
 * `SelfInkassOperationHolder` and then navigates.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PagedList } from 'corvane/core/lists/paged-list';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { HistoryPrintAccountNumbersService } from 'corvane/statement/requested/history-print-account-numbers.service';
import { SelfInkassOperation } from 'corvane/statement/self-collection/self-inkass-operation.model';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SelfInkassOperationHolder } from './self-inkass-operation.holder';

/** Cash that the company has paid in by itself, as long as its purpose can still be changed. */
@Component({
  selector: 'self-incarceration',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DatePipe, ListEndComponent, MoneyComponent, PageComponent, TranslatePipe],
  template: `
    <app-page
      title="Изменение назначения платежа"
      failedText="Не удалось загрузить список операций"
      emptyText="Список доступных операций пуст"
      emptyIcon="cash"
      [of]="list"
    >
      <app-container-with-shadow>
        @for (operation of SelfInkassOperations; track operation.Id) {
          <button type="button" (click)="open(operation)">
            <span class="head">
              <span>№ {{ operation.DocNumber }}, {{ operation.DocDate | date: 'dd.MM.yyyy' }}</span>
              <kw-money [amount]="operation.Amount" [currency]="operation.Currency" />
            </span>
            <span class="more">{{ 'Счёт' | translate }} *{{ operation.AccNumber.slice(-4) }}</span>
            <span class="more">{{ operation.Description }}</span>
          </button>
        }
      </app-container-with-shadow>
      <app-list-end failedText="Не удалось загрузить список операций" [list]="list" (more)="loadMore()" />
    </app-page>
  `,
  styles: `
    button {
      display: grid;
      gap: var(--space-1);
      width: 100%;
      padding: var(--space-3) 0;
      color: var(--text);
      text-align: start;
    }

    button + button {
      border-top: 1px solid var(--border);
    }

    .head {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      justify-content: space-between;
      font: var(--font-body-strong);
    }

    .more {
      font: var(--font-small);
      color: var(--text-muted);
      overflow-wrap: anywhere;
    }
  `,
})
export class SelfIncarcerationMobileComponent {
  /**
   * Assigned in the constructor because the loader needs `statements`, which is a plain parameter
   * and not a field.
   */
  readonly list: PagedList<SelfInkassOperation>;

  constructor(
    private readonly _router: Router,
    statements: HistoryPrintAccountNumbersService,
    protected readonly _modals: IModalService,
    private readonly _chosen: SelfInkassOperationHolder,
  ) {
    this.list = new PagedList<SelfInkassOperation>({
      // The request takes only the page, so the filter offered by the list is ignored.
      load: (_filter, page) => statements.getSelfInkassOperations(page),
      // The same key by which the template tracks its rows, so it has to be unique among the
      // operations.
      idOf: ({ Id }) => Id,
    });
  }

  get SelfInkassOperations(): SelfInkassOperation[] {
    return this.list.Items;
  }

  get Loading(): boolean {
    return this.list.Loading;
  }

  /** Reads again, as an operation leaves the list when its purpose has been changed. */
  ionViewWillEnter(): void {
    this.list.open();
  }

  /**
   * Ionic can keep a page alive after navigating onwards, so the cleanup is tied to leaving the
   * view and not to the component's destruction.
   */
  ionViewWillLeave(): void {
    this.list.clear();
  }

  loadMore(): void {
    this.list.loadMore();
  }

  open(operation: SelfInkassOperation): void {
    // Has to precede the navigation: `ChangeDescriptionComponent` takes the operation from the
    // holder and returns to this list if there is none. For an operation with `Id` 42 the address
    // ends in `self-collection/42`, but that id alone is not enough to build the form.
    this._chosen.operation = operation;
    void this._router.navigate(['/cabinet/statement/self-collection', operation.Id]);
  }
}
