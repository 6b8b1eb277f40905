import { ChangeDetectionStrategy, Component, EventEmitter, OnDestroy, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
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

  readonly Model = new ConfDocListViewModel();
  readonly reading = new Reading(() => this._control.getConfDocListWithContract(), { show: (papers) => this.Model.initialize(papers) });

  protected readonly options = { visibleCount: 3 };
  protected shown: ConfDocModel[] = [];

  constructor(private readonly _control: CurrencyControlService) {}

  ngOnDestroy(): void {
    this.Model.unsubscribeFromChanges();
  }

  load(): void {
    this.reading.resume();
  }

  leave(): void {
    this.reading.end();
  }

  createConf(id: DocumentId): void {
    this.toCreateConf.emit(id);
  }

  toggleExpanded(item: ConfDocModel): void {
    item.isOpened = !item.isOpened;
  }
}
