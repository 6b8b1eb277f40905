/*
 * Gives the template the rows of a document and the means to read them. A row's Body can hold a
 * text, an amount, nested rows or lines of rows, so each reader treats it as one of these shapes.
 * The readers keep no state and run again whenever the template is checked.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { UnderCaptionPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { HistoryItemExtraFieldCorporateComponent } from './history-item-extra-field.component';

/** The details of a document: rows with a caption and a value, and tables of such rows. */
@Component({
  selector: 'history-item-detail-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    FormatPhoneNumberPipe,
    HistoryItemExtraFieldCorporateComponent,
    LoaderComponent,
    MoneyComponent,
    NgTemplateOutlet,
    TranslatePipe,
    UnderCaptionPipe,
  ],
  templateUrl: './history-item-detail-table.component.html',
  styleUrl: './history-item-detail-table.component.scss',
})
export class HistoryItemDetailTableComponent {
  @Input() model: HistoryItemDetailRowViewModel[] = [];
  /** The company to which the document belongs. */
  @Input() clientId?: string;

  /**
   * A template can only reach members of its component, so the enum is made one.
   */
  protected readonly Types = HistoryItemDetailTypes;

  /**
   * Only tests that Body is an array, not what it contains. The same Body would pass in linesOf,
   * so the caller has to choose between the two by the kind of row.
   */
  protected rowsOf({ Body }: HistoryItemDetailRowViewModel): HistoryItemDetailRowViewModel[] {
    return Array.isArray(Body) ? Body : [];
  }

  /**
   * Here each element of Body is itself an array, which forms one line of the table.
   */
  protected linesOf({ Body }: HistoryItemDetailRowViewModel): HistoryItemDetailRowViewModel[][] {
    return Array.isArray(Body) ? Body : [];
  }

  protected moneyOf({ Body }: HistoryItemDetailRowViewModel): { amount?: number; currencyISO?: string } {
    // A missing Body becomes an empty object, so that amount and currencyISO can be read as
    // undefined. Other values are passed on unchecked.
    return (Body ?? {}) as { amount?: number; currencyISO?: string };
  }

  protected textOf({ Body }: HistoryItemDetailRowViewModel): string {
    // Tests the type instead of the truth of the value, so the number 0 gives "0". Objects, null
    // and undefined give an empty text.
    return typeof Body === 'string' || typeof Body === 'number' ? String(Body) : '';
  }
}
