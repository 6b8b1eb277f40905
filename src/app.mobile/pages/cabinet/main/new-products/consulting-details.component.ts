/*
 * Shows one consulting service, chosen by the `topic` parameter of the route, and the steps for
 * ordering it. The service is settled in the constructor, so the template has one from its first
 * rendering. Whether the page for contacting the bank exists is asked afterwards, and the button
 * appears only if the answer is yes.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ExistingPagesService } from '../../existing-pages.service';
import { pageAddresses } from '../../page-addresses';
import { consultings } from './consulting';

/** The details of a consulting service, and how to order it. */
@Component({
  selector: 'consulting-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, PageComponent, TranslatePipe],
  template: `
    <app-page urlBack="cabinet/main" [title]="consulting.text">
      <app-container-with-shadow>
        <svg viewBox="0 0 24 24" aria-hidden="true"><path [attr.d]="consulting.picture" /></svg>
        <p>{{ consulting.description | translate }}</p>
      </app-container-with-shadow>
      <app-container-with-shadow>
        <h2>{{ 'Как это работает' | translate }}</h2>
        <ol>
          <li>{{ 'Расскажите менеджеру банка о своей задаче' | translate }}</li>
          <li>{{ 'Партнёр банка предложит решение и назовёт цену' | translate }}</li>
          <li>{{ 'Вы платите только за согласованную работу' | translate }}</li>
        </ol>
      </app-container-with-shadow>
      @if (canContact) {
        <app-custom-button (click)="contact()">{{ 'Связаться с банком' | translate }}</app-custom-button>
      }
    </app-page>
  `,
  styles: `
    svg {
      width: 48px;
      height: 48px;
      margin-bottom: var(--space-3);
      fill: none;
      stroke: var(--brand);
      stroke-width: 1.25;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    ol {
      margin: var(--space-3) 0 0;
      padding-left: var(--space-5);
    }

    li + li {
      margin-top: var(--space-2);
    }

    app-custom-button {
      margin-top: var(--space-6);
    }
  `,
})
export class ConsultingDetailsComponent implements OnInit {
  /**
   * The fallback for a missing or unknown id. The list must hold at least one entry, because the
   * template reads the fields without a check.
   */
  consulting = consultings[0];
  /**
   * Starts as false, so the button can't be pressed before the check has finished.
   */
  canContact = false;

  constructor(
    route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _pages: ExistingPagesService,
  ) {
    // Read once from the snapshot, so the service stays the same for the life of this component.
    const id = route.snapshot.paramMap.get('topic');
    // A missing parameter is null and matches no id; `find` then returns undefined and `??` keeps
    // the first service.
    this.consulting = consultings.find((consulting) => consulting.id === id) ?? this.consulting;
  }

  async ngOnInit(): Promise<void> {
    this.canContact = await this._pages.has(pageAddresses.contactBank);
  }

  contact(): void {
    // `void` marks the promise of the navigation as deliberately not awaited.
    void this._router.navigateByUrl(pageAddresses.contactBank);
  }
}
