import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

/** What the bank takes for its services: its own page about it where the bank names one, else the tariffs of the cabinet. */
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
