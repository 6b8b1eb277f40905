import { ChangeDetectionStrategy, Component, EventEmitter, OnDestroy, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { ConfDocModel } from 'corvane/currency-control/declarations/conf-doc.model';
import { ConfDocListViewModel } from 'corvane/currency-control/declarations/conf-doc-list.view-model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

/** The company's declarations, with the way to the certificate that the bank wants for each. */
@Component({
  selector: 'declarations-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    DateRangePickerFormControlComponent,
    KeyValueComponent,
    LoadmoreListComponent,
    LoadStateComponent,
    MoneyComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './declarations-list.component.html',
  styleUrl: './declarations-list.component.scss',
})
export class DeclarationsListComponent implements OnDestroy {
  @Output() readonly toCreateConf = new EventEmitter<DocumentId>();

  Model = new ConfDocListViewModel();
  failed = false;

  protected readonly options = { visibleCount: 3 };
  protected shown: ConfDocModel[] = [];
  private _reading?: Subscription;

  constructor(private readonly _control: CurrencyControlService) {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => this.forget());
  }

  ngOnDestroy(): void {
    this.forget();
  }

  load(): void {
    this.failed = false;
    this._reading?.unsubscribe();
    this._reading = this._control.getConfDocListWithContract().subscribe({
      next: (papers) => this.Model.initialize(papers),
      error: () => (this.failed = !this.Model.Initialized),
    });
  }

  createConf(id: DocumentId): void {
    this.toCreateConf.emit(id);
  }

  toggleExpanded(item: ConfDocModel): void {
    item.isOpened = !item.isOpened;
  }

  /** The page lives on behind the other tabs: the next company must not find there what is another's. */
  private forget(): void {
    this._reading?.unsubscribe();
    this.Model.unsubscribeFromChanges();
    this.Model = new ConfDocListViewModel();
  }
}
