/*
 * Requests a rating for the INN the user enters and collects the results in a list. Entering the
 * page reads the check mode, which sets up the model, and with results present also the directory
 * of counterparties, which tells which companies are already known. A check asks for the rating
 * and the directory together, then adds the result and marks the list again. From a result the
 * user can go on to a new counterparty, whose data travel through the shared container.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, Observable, of, Subscription } from 'rxjs';

import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ConturFocusModes } from 'corvane/contragent/contur-focus-modes.enum';
import { ContragentCheckRatingViewModel } from 'corvane/contragent/rating/contragent-check-rating.view-model';
import { ContragentRatingModel } from 'corvane/contragent/rating/contragent-rating.model';
import { ContragentRatingBaseService } from 'corvane/contragent/rating/contragent-rating.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { ContragentCheckRatingBadgeComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating-badge.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';
import { ContragentContainerService } from '../contragent-container.service';

/** Checks how reliable a company is, for example before the first payment to it. */
@Component({
  selector: 'contragent-check',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContragentCheckRatingBadgeComponent,
    CustomButtonComponent,
    CustomIconComponent,
    KwUiButtonComponent,
    LoaderComponent,
    PageComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './contragent-check.component.html',
  styleUrl: './contragent-check.component.scss',
})
export class ContragentCheckComponent implements OnDestroy {
  readonly model: ContragentCheckRatingViewModel;
  /** The check service has no company with this INN. */
  IsNotFound = false;
  /**
   * A result without an error for this INN is in the list already, so no new request was sent.
   */
  IsAlreadyRequested = false;
  checking = false;

  /**
   * Holds what is read on entry and ends on leaving. The check has its own subscription below, so
   * it goes on while the user is on another page.
   */
  private _reading?: Subscription;
  private _checking?: Subscription;

  constructor(
    private readonly _rating: ContragentRatingBaseService,
    private readonly _contragents: ContragentService,
    private readonly _router: Router,
    private readonly _container: ContragentContainerService,
  ) {
    this.model = new ContragentCheckRatingViewModel(_rating.getInnRegExp());
  }

  /** Reads both again, as the user may have switched the company or added counterparties since the last visit. */
  ionViewWillEnter(): void {
    // If the subscription can't be read, the company gets the free checks.
    this._reading = this._rating
      .getMode()
      .pipe(catchError(() => of(ConturFocusModes.free)))
      .subscribe((mode) => this.model.initialize(mode));
    // Without a list of results there is nothing to mark, so the directory isn't read. Adding it
    // to the first subscription lets one unsubscribe end both.
    if (this.model.Items) this._reading.add(this._readDirectory().subscribe((contragents) => this._markKnown(contragents)));
  }

  ionViewWillLeave(): void {
    this._reading?.unsubscribe();
  }

  /**
   * Ends a running check as well, which leaving the page doesn't do.
   */
  ngOnDestroy(): void {
    this._reading?.unsubscribe();
    this._checking?.unsubscribe();
    this.model.unsubscribeAll();
  }

  submitForm(): void {
    const { Inn } = this.model.toModel();
    if (this.checking || this.model.IsInvalid) return;
    // Clears the message of the previous attempt before the check for duplicates, which may end
    // the method early.
    this.IsNotFound = false;
    // A failed check may be repeated.
    this.IsAlreadyRequested = !!this.model.Items?.some((item) => item.Inn === Inn && !item.IsError);
    if (this.IsAlreadyRequested) return;

    this.checking = true;
    // Waits for both answers, so the new result appears with its mark already set. A failed
    // directory doesn't stop the check, as _readDirectory turns it into an empty list.
    this._checking = forkJoin([this._rating.getRating(Inn), this._readDirectory()]).subscribe(([item, contragents]) => {
      this.checking = false;
      // An answer without an INN means an unknown company unless it carries an error. A result
      // with an error is added to the list, and its INN may be submitted again.
      this.IsNotFound = !item.IsError && !item.Inn;
      if (this.IsNotFound) return;
      this.model.addItem(item);
      // Must follow addItem, since it goes through the items of the model and would miss the new
      // one.
      this._markKnown(contragents);
    });
  }

  createContragent(item: ContragentRatingModel): void {
    const contragent = new ContragentModel();
    const { Inn } = item;
    // An INN of 12 digits belongs to a sole proprietor and one of 10 to a legal entity, so the
    // length decides; any other length, or no INN, is treated as a legal entity.
    const kind = Inn?.length === 12 ? ContragentTypes.IP : ContragentTypes.UL;
    contragent.fromRequisites(new ContragentRequisitesModel(item.toContragentRequisites()), undefined, kind);
    // Set before the navigation, because the page for a new counterparty takes the draft when it
    // begins and clears it there.
    this._container.draft = contragent;
    void this._router.navigateByUrl(pageAddresses.newContragent);
  }

  private _readDirectory(): Observable<ContragentModel[]> {
    return this._contragents.getCorrespondentList().pipe(catchError(() => of([])));
  }

  /**
   * Sets the mark on all items, not just the new one, so a company added or removed since the last
   * reading changes its mark too.
   */
  private _markKnown(contragents: ContragentModel[]): void {
    for (const item of this.model.Items ?? []) item.IsExist = contragents.some(({ Inn }) => Inn === item.Inn);
  }
}
