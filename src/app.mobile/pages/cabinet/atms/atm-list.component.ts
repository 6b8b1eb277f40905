/*
 * Presents the offices of the model it is given and passes on what the user does with one of them.
 * Opening an office navigates from here, with the office's data put into the address by
 * openAtmDetails. Showing it on the map is left to the parent, which gets the office's id through
 * an event, since this component has no map of its own.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { AtmViewModel } from 'corvane/atm/filter/atm.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { pageAddresses } from '../page-addresses';
import { AtmRowComponent } from './atm-row.component';
import { openAtmDetails } from './atm-details-address';

/** The filtered offices, ten at a time. */
@Component({
  selector: 'app-atm-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AtmRowComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    IconButtonComponent,
    LoadmoreListComponent,
    LoadStateComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './atm-list.component.html',
  styleUrl: './atm-list.component.scss',
})
export class AtmListComponent {
  /**
   * May be undefined, so the template has to cope with a missing model.
   */
  @Input() model?: AtmViewModel;
  /** Whether there is a map on which an office can be shown. */
  @Input() hasMap = false;
  @Output() readonly onShowItemOnMap = new EventEmitter<string>();

  /**
   * Kept as a field, so the template binds the same object at every check instead of a new one.
   */
  readonly LoadmoreListOptions = { visibleCount: 10 };
  protected readonly searchAddress = `${pageAddresses.offices}/search`;
  protected visibleItems: AtmItemViewModel[] = [];

  constructor(private readonly _router: Router) {}

  toDetails(item: AtmItemViewModel): void {
    openAtmDetails(this._router, item);
  }

  /**
   * Accepts a missing id, in which case no event is sent: the parent's handler can rely on a
   * non-empty string.
   */
  showItemOnMap(id?: string): void {
    if (id) this.onShowItemOnMap.emit(id);
  }
}
