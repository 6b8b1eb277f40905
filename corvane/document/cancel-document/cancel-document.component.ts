/*
 * Takes a document through its inputs and gives the template one form of status, whichever of the
 * two forms the document carries. Data only flows in: the class emits nothing and leaves the
 * document unchanged.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { LocalizeOnlyTextPipe } from 'corvane/shared/pipes/localize-only-text.pipe';
import { RevokedDocument } from './revoked-document';

/** Shows the document that is to be revoked, and the fee for that. */
@Component({
  selector: 'cancel-document',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    CurrencySignDirective,
    DateFormatPipe,
    KeyValueComponent,
    LocalizeOnlyTextPipe,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './cancel-document.component.html',
  styleUrl: './cancel-document.component.scss',
})
export class CancelDocumentComponent {
  @Input() Document?: RevokedDocument;
  /**
   * The transform lets a template write the bare attribute: an empty string counts as true, the
   * string "false" as false.
   */
  @Input({ transform: booleanAttribute }) Hide = false;

  /** Documents from the history have their status as a name, others as an object. */
  get status(): { Status?: string; StatusCaption?: string } {
    // Before the document is set, both fields are undefined, so the getter still returns an
    // object.
    const { Status, StatusCaption } = this.Document ?? {};
    // A status object is returned as it is, with its own caption; the caption beside it on the
    // document is then ignored.
    return typeof Status === 'object' ? Status : { Status, StatusCaption };
  }
}
