import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

/** A link to the bank's prices: to a page on the bank's site if there is one, else to the tariffs of the cabinet. */
@Component({
  selector: 'tariffs-link',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [RouterLink, TranslatePipe],
  template: `
    @if (address) {
      <a target="_blank" rel="noopener" [href]="address">{{ text | translate }}</a>
    } @else {
      <a routerLink="/cabinet/tariffs">{{ text | translate }}</a>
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
}
