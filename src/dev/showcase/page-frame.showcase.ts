/*
 * Shows the page frame in isolation: a scrolling content area with its navigation bar, several
 * variants of the bar, and the page loader. The class holds no state, so everything is fixed in
 * the template. The one live connection is scrolling, where the content area's scroll event is
 * handed to the bar above the sample cards.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { PageLoaderComponent } from 'corvane/shared/components/skeleton/page-loader.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'page-frame-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomIconComponent,
    DevStateComponent,
    KeyValueComponent,
    KwNavigateBarModule,
    PageLoaderComponent,
  ],
  template: `
    <dev-state name="kw-content, kw-navbar, page-content">
      <div class="screen">
        <animation-route>
          <kw-content (scroll)="bar.ionScrollCallback($event)">
            <kw-navbar #bar title="Выписка по счёту">
              <button type="button" class="action" aria-label="Фильтр"><app-custom-icon name="filter" width="24" height="24" /></button>
            </kw-navbar>
            <page-content>
              @for (number of [1, 2, 3, 4, 5]; track number) {
                <app-container-with-shadow>
                  <app-key-value key="Остаток" currency="RUB" [value]="1234567.5 * number" />
                  <app-key-value key="Счёт" value="40702 810 5 0000 0000001" />
                </app-container-with-shadow>
              }
            </page-content>
          </kw-content>
        </animation-route>
      </div>
    </dev-state>
    <dev-state name="kw-navbar: текст вместо стрелки">
      <div class="bar"><kw-navbar title="Электронный чек" backButtonText="Закрыть" [showBack]="false" /></div>
    </dev-state>
    <dev-state name="kw-navbar: длинный заголовок, форма">
      <div class="bar"><kw-navbar title="Заявление на досрочное погашение кредита" [isForm]="true" [withContent]="true" /></div>
    </dev-state>
    <dev-state name="navbar">
      <div class="bar"><navbar title="Рублёвый платёж" backButtonText="Отмена" [isForm]="true" /></div>
    </dev-state>
    <dev-state name="app-page-loader">
      <div class="screen low"><app-page-loader /></div>
    </dev-state>
  `,
  styles: `
    .screen {
      position: relative;
      height: 480px;
      overflow: hidden;
      border: 1px solid var(--border);
      border-radius: var(--radius-xl);
    }

    .low {
      height: 120px;
    }

    .bar {
      overflow: hidden;
      border: 1px solid var(--border);
      border-radius: var(--radius-m);
    }

    .action {
      display: grid;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
    }
  `,
})
export class PageFrameShowcaseComponent {}
