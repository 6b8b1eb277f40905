import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';

/**
 * A link to the bank's prices: to a page on the bank's site if there is one, else to the tariffs of the cabinet. For a company that isn't
 * offered them its text is left, without the words before it, or nothing if the text is `onlyLinked`.
 */
@Component({
  selector: 'tariffs-link',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, RouterLink, TranslatePipe],
  template: `
    @if (address || (isOffered$ | async)) {
      <ng-content />
      @if (address) {
        <a target="_blank" rel="noopener" [href]="address">{{ text | translate }}</a>
      } @else {
        <a [routerLink]="page">{{ text | translate }}</a>
      }
    } @else if (!onlyLinked) {
      {{ text | translate }}
    }
  `,
  styles: `
    a {
      color: var(--link);
    }
  `,
})
export class TariffsLinkComponent {
  @Input() address = '';
  @Input() text = 'Тарифы';
  @Input({ transform: booleanAttribute }) onlyLinked = false;

  protected readonly page = pageAddresses.tariffs;
  protected readonly isOffered$ = this._starts.has(this.page);

  constructor(private readonly _starts: PossibleStartsService) {}
}
