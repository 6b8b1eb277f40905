import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { HistoryListComponent } from '../documents/history-list.component';
import { ContragentContainerService } from './contragent-container.service';

/** What has been paid to a counterparty and by it. */
@Component({
  selector: 'contragent-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryListComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content>
      <kw-navbar title="История операций" />
      @if (container.current) {
        <app-history-list [(isMultiselection)]="isMultiselection" [concerns]="concerns" />
      } @else {
        <kw-load-state
          failedText="Не удалось получить данные контрагента"
          [loading]="container.loader"
          [failed]="!!container.error"
          (retry)="load()"
        />
      }
    </kw-content>
  `,
})
export class ContragentHistoryComponent {
  @ViewChild(HistoryListComponent) historyList?: HistoryListComponent;

  isMultiselection = false;
  protected readonly concerns = (item: TransactionListItemViewModel) => isWith(item, this.container.current?.Model);

  private readonly _id: string;

  constructor(
    { snapshot }: ActivatedRoute,
    protected readonly container: ContragentContainerService,
  ) {
    this._id = snapshot.params['id'];
  }

  ionViewWillEnter(): void {
    if (this.container.current?.Id !== this._id) this.load();
  }

  ionViewDidEnter(): void {
    this.historyList?.enter();
  }

  ionViewWillLeave(): void {
    this.historyList?.leave();
  }

  protected load(): void {
    this.container.load(this._id);
  }
}

/** People without an INN are known by their accounts. */
function isWith({ ContragentInn, CorrAccNumber }: TransactionListItemViewModel, contragent?: ContragentModel | null): boolean {
  if (!contragent) return false;
  const hasInn = !!contragent.Inn && contragent.Inn !== '0';
  return hasInn ? ContragentInn === contragent.Inn : contragent.Accounts.some((account) => account.CorrAccNumber === CorrAccNumber);
}
