/*
 * Shows a counterparty from the shared container and runs the user's actions on it. The id comes
 * from the route and decides on each entry whether the container already holds the right record or
 * has to load another. While the page is in front, a change in the list of counterparties makes
 * the container read again. Which actions are offered and what they do is left to the action
 * service.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { ContragentActionService } from 'corvane/contragent/contragent-action.service';
import { ContragentActionTypes } from 'corvane/contragent/contragent-action-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { ContragentDetailComponent } from 'src/app.mobile/custom.module/contragent/contragent-detail.component';
import { ContragentCheckRatingIconMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating-icon.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContragentContainerService } from './contragent-container.service';

/** One counterparty: its data, its accounts and its actions. */
@Component({
  selector: 'contragent-detail-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContentMenuComponent,
    ContragentCheckRatingIconMobileComponent,
    ContragentDetailComponent,
    ContragentNameFormatDirective,
    CustomButtonComponent,
    FormatPhoneNumberPipe,
    KeyValueComponent,
    PageComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './contragent-detail-layout.component.html',
  styleUrl: './contragent-detail-layout.component.scss',
})
export class ContragentDetailLayoutComponent {
  protected readonly Actions = ContragentActionTypes;
  /**
   * Read once from the snapshot, so a page stays bound to the id with which it was created.
   */
  private readonly _id: string;
  private _changes?: Subscription;

  constructor(
    { snapshot }: ActivatedRoute,
    protected readonly container: ContragentContainerService,
    private readonly _contragents: ContragentService,
    private readonly _actions: ContragentActionService,
  ) {
    this._id = snapshot.params['id'];
  }

  /** Reads the counterparty again, as the page of another one may have been open meanwhile. */
  ionViewWillEnter(): void {
    // The container is provided on the parent route and shared with the history page, so it may
    // hold another counterparty or none. With the same Id an update is enough; an empty container
    // gives undefined, which never equals the id, and leads to a load.
    if (this.container.current?.Id === this._id) this.container.update();
    else this.container.load(this._id);
    // Subscribed on entry and not in the constructor, because Ionic keeps a page alive behind
    // others and a hidden one needn't read.
    this._changes = this._contragents.onContragentListChange().subscribe(() => this.container.update());
  }

  ionViewWillLeave(): void {
    // Has to pair with the entry: each entry overwrites the field, so a subscription left open
    // here could no longer be ended and every list change would cause one more update.
    this._changes?.unsubscribe();
  }

  /** For a person, the company often only knows the accounts. */
  protected hasFacts({ Inn, Kpp, Description, Email, Phone }: ContragentViewModel): boolean {
    // Empty and absent values don't count, and neither does '0'. With Inn '0', an empty Kpp and
    // nothing else the result is false; a Phone in addition makes it true.
    return [Inn, Kpp, Description, Email, Phone].some((fact) => fact && fact !== '0');
  }

  protected isOffered(action: ContragentActionTypes, contragent?: ContragentModel | null): boolean {
    // Before the counterparty has been loaded no action is offered, and the service is never asked
    // about a missing one.
    return !!contragent && this._actions.isOffered(action, contragent);
  }

  protected act(action: ContragentActionTypes, contragent?: ContragentModel | null): void {
    // Does nothing without a counterparty. It doesn't ask isOffered again, so the caller has to
    // offer only what is allowed.
    if (contragent) this._actions.handleContragentAction(action, contragent);
  }
}
