/*
 * Shows the restrictions of an account and the documents of its card file in two segments, each
 * with chips that filter by type. The restrictions are read in show after the account, while the
 * card file has a reading of its own that follows the page's entering and leaving. Both readings
 * store the full list and then run the matching select method, which derives the filtered list
 * that is shown. The chosen chip therefore survives a new reading.
 */
import { DatePipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { AccountLimitsService } from 'corvane/products/accounts/account-limits.service';
import { StaySummaryComponent } from 'corvane/products/accounts/components/stay-summary.component';
import { AccountStayTypes, parseStayType } from 'corvane/products/accounts/enums/account-stay-types';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardIndexDocumentModel } from 'corvane/products/core/models/card-index-document.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { AccountAreaPage } from './account-area.page';

/**
 * Also the type of the segment buttons' values, so a button can't name a segment that doesn't
 * exist.
 */
type LimitsSegment = 'limits' | 'files';

interface Chip {
  title: string;
  /** Empty to show all types. */
  type: string;
}

/** Why money is held on an account: restrictions, and documents that wait to be paid. */
@Component({
  selector: 'account-limits',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContragentNameFormatDirective,
    CustomChipComponent,
    CustomIconComponent,
    DatePipe,
    FormatAccountNumberPipe,
    KeyValueComponent,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    NgTemplateOutlet,
    PageComponent,
    SegmentsComponent,
    StaySummaryComponent,
    TranslatePipe,
  ],
  templateUrl: './account-limits.component.html',
  styleUrl: './account-limits.component.scss',
})
export class AccountLimitsComponent extends AccountAreaPage {
  activeSegment: LimitsSegment = 'limits';
  /**
   * The chip chosen last; '' stands for all types. It is kept apart from the list so that the
   * filter can be run again on new data.
   */
  activeLimitType = '';
  activeCardFileTypes = '';
  /**
   * Derived from _limits and the chosen chip; change it through selectLimitType, or the next
   * selection overwrites it.
   */
  filteredLimits: AccountStayModel[] = [];
  filteredCardFiles: CardIndexDocumentModel[] = [];

  readonly limitTypes: Chip[] = [
    { title: 'Все', type: '' },
    { title: 'Аресты', type: AccountStayTypes.First },
    { title: 'ФНС и ФТС', type: AccountStayTypes.Second },
    { title: 'Запреты списания', type: AccountStayTypes.Third },
  ];
  /**
   * The types are strings because they are compared strictly with the document's CardIndexType.
   */
  readonly cardFileTypes: Chip[] = [
    { title: 'Все', type: '' },
    { title: 'Ожидают акцепта', type: '1' },
    { title: 'Ожидают оплаты', type: '2' },
  ];

  /** Read apart, so that the arrests are also shown when the card file can't be read. */
  protected readonly cardFile = new Reading(() => this._products.readAccountCardIndex(this.accountId), {
    // The full list must be stored before the selection, which filters what is in _cardFiles at
    // that moment.
    show: ({ CardIndexDocument }) => {
      this._cardFiles = CardIndexDocument;
      this.selectCardFileType(this.activeCardFileTypes);
    },
  });
  protected readonly segments: Segment<LimitsSegment>[] = [
    { value: 'limits', title: 'Ограничения' },
    { value: 'files', title: 'Картотека' },
  ];
  /**
   * Unfiltered, as read. Each selection starts from here and not from the shown list, so going
   * from one type to another doesn't lose entries.
   */
  private _limits: AccountStayModel[] = [];
  private _cardFiles: CardIndexDocumentModel[] = [];

  constructor(
    private readonly _products: ProductService,
    private readonly _accountLimits: AccountLimitsService,
  ) {
    super();
    // Lets a link open the page on the card file with segment=files; any other value leaves the
    // restrictions in front. It has to follow super(), since the field's initial value is set
    // right after that call and would overwrite it.
    if (this._route.snapshot.queryParamMap.get('segment') === 'files') this.activeSegment = 'files';
  }

  /** The total of the unpaid documents in the card file. */
  get unpaidTotal(): number {
    // Comes from the account's own amounts, so it doesn't depend on the card file being read or on
    // the chosen chip. Amounts of '1200.50' and '99.50' give 1300.
    return round(parseNumber(this.account?.CardAmount1) + parseNumber(this.account?.CardAmount2), 2);
  }

  selectLimitType(type: string): void {
    this.activeLimitType = type;
    // The chip's type isn't a field of the restriction: parseStayType derives it from Type and
    // staySource together. An empty type is let through before that, so 'Все' also shows
    // restrictions that match none of the other chips.
    this.filteredLimits = this._limits.filter(({ staySource, Type }) => !type || parseStayType(Type, staySource) === type);
  }

  selectCardFileType(type: string): void {
    this.activeCardFileTypes = type;
    // Type '2' keeps the documents whose CardIndexType is '2', and '' keeps them all.
    this.filteredCardFiles = this._cardFiles.filter(({ CardIndexType }) => !type || CardIndexType === type);
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // The card file is a second reading that this class added, so it is resumed here and ended in
    // ionViewWillLeave; the two calls belong together.
    this.cardFile.resume();
  }

  override ionViewWillLeave(): void {
    // The parent's own work on leaving must stay in, as this override replaces its method.
    super.ionViewWillLeave();
    this.cardFile.end();
  }

  protected override show(account: AccountModel): Observable<void> {
    return this._accountLimits.getLimits(account).pipe(
      map((limits) => {
        // Stored before the selection for the same reason as the card files. As map returns
        // nothing, the stream tells the parent just that the reading is done, not what it found.
        this._limits = limits;
        this.selectLimitType(this.activeLimitType);
      }),
    );
  }
}
