/*
 * Renders the consulting services as a carousel of links. Each link leads to the consulting
 * address followed by the service's id, and the same id selects the CSS classes of the block and
 * its picture.
 */
import { UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { pageAddresses } from '../../page-addresses';
import { consultings } from './consulting';

@Component({
  selector: 'consulting-block',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CarouselComponent, RouterLink, TranslatePipe, UpperCasePipe],
  template: `
    <h2>{{ 'Помощь бизнесу' | translate }}</h2>
    <kw-carousel class="blocks" slideWidth="132px">
      @for (consulting of consultings; track consulting.id) {
        <a class="block block__{{ consulting.id }}" [routerLink]="[page, consulting.id]">
          <span class="block__image image__{{ consulting.id }}">
            <svg viewBox="0 0 24 24" aria-hidden="true"><path [attr.d]="consulting.picture" /></svg>
          </span>
          {{ consulting.text | translate | uppercase }}
        </a>
      }
    </kw-carousel>
  `,
  styleUrl: './consulting-block.component.scss',
})
export class ConsultingBlockComponent {
  /**
   * A template can read only members of its class, so the imported list is exposed here.
   */
  protected readonly consultings = consultings;
  /**
   * The first part of each router link; the id follows as a segment of its own.
   */
  protected readonly page = pageAddresses.consulting;
}
