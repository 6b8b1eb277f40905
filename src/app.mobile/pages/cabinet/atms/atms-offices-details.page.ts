/*
 * Shows one office from the data in its address, without requesting anything: readAtmDetails turns
 * the route's parameters into the fields and the query into the list of services. A field that was
 * empty when the address was made is absent from it, so the template tests each optional one
 * before drawing its row. The shared container is used only for the selected services, which are
 * taken when the page is created and published again on the way back.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { WorktimePipe } from 'corvane/shared/pipes/worktime.pipe';
import { pageAddresses } from '../page-addresses';
import { readAtmDetails } from './atm-details-address';
import { AtmsContainerService } from './atms-container.service';

/** One office: where it is, when it is open and what it does. */
@Component({
  selector: 'atms-offices-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, KeyValueComponent, KwNavigateBarModule, TranslatePipe, WorktimePipe],
  template: `
    <kw-content>
      <kw-navbar [title]="office.TypeCaption || 'Отделение'" [onBack]="back" />
      <page-content>
        <app-container-with-shadow>
          <h2>{{ office.Objname }}</h2>
          @if (office.Addr) {
            <app-key-value key="Адрес" [value]="office.Addr" />
          }
          @if (office.Addinfo) {
            <app-key-value key="Как найти" [value]="office.Addinfo" />
          }
          @if (office.Worktime) {
            <app-key-value key="Режим работы" [value]="office.Worktime | worktime" />
          }
          @if (office.Phone) {
            <app-key-value key="Телефон">
              <a [href]="'tel:' + office.Phone">{{ office.Phone }}</a>
            </app-key-value>
          }
        </app-container-with-shadow>
        @if (office.Services.length) {
          <app-container-with-shadow>
            <h2>{{ 'Услуги' | translate }}</h2>
            <ul>
              @for (service of office.Services; track service) {
                <li>{{ service | translate }}</li>
              }
            </ul>
          </app-container-with-shadow>
        }
      </page-content>
    </kw-content>
  `,
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    a {
      display: inline-flex;
      align-items: center;
      min-height: var(--touch-target);
      margin: calc(-1 * var(--space-3)) 0;
      color: var(--link);
    }

    ul {
      padding: 0;
      margin: 0;
      list-style: none;
    }

    li {
      padding: var(--space-3) 0;
      border-bottom: 1px solid var(--border);

      &:last-child {
        border: 0;
      }
    }
  `,
})
export class AtmsOfficesDetailsPage {
  /**
   * The type is inferred from the assignment in the constructor, so it follows what readAtmDetails
   * returns.
   */
  protected readonly office;
  private readonly _filters: string[];

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _container: AtmsContainerService,
    private readonly _router: Router,
  ) {
    // A single service in the query arrives as plain text and several as an array; readAtmDetails
    // makes a list of either, and an empty one if there are none. The snapshot is read once, so
    // later changes of the address don't reach an existing page.
    this.office = readAtmDetails(snapshot.params, snapshot.queryParams);
    this._filters = _container.selectedFilters$.value;
  }

  /**
   * An arrow function, because the template hands it to the bar as a value and a plain method
   * would lose its "this".
   */
  readonly back = (): void => {
    // Published before navigating, as AtmsRootPage reads the selection from the container when it
    // builds its model.
    this._container.selectedFilters$.next(this._filters);
    void this._router.navigateByUrl(pageAddresses.offices);
  };
}
