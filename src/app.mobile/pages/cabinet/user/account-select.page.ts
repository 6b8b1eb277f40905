/*
 * Reads the organisation, the employee and the companies together, and lets the user go over to
 * another company. The result of a reading fills the employee and the list of companies, while the
 * organisation reaches the view through the service's own stream. A switch may first ask about
 * unfinished forms; it then changes the company, clears the former data in the service and reads
 * everything again. If the page has been destroyed meanwhile, that last reading runs without it,
 * for the sake of the service's data.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize, forkJoin } from 'rxjs';

import { OpenBars } from 'corvane/core/application/back/open-bars';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { CompanyModel } from 'corvane/user/models/company.model';
import { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountUserInfoViewModel } from './account-user-info.view-model';
import { AccountComponent } from './account.component';
import { LogOutComponent } from './log-out.component';

/** The user and the organisation, with a switch to another one, the contacts on the bank's record and the log-out. */
@Component({
  selector: 'account-select',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountComponent,
    AsyncPipe,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomHintComponent,
    CustomIconComponent,
    FormatPhoneNumberPipe,
    KeyValueComponent,
    LoaderComponent,
    LoadStateComponent,
    LogOutComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './account-select.page.html',
  styleUrl: './account-select.page.scss',
})
export class AccountSelectPage implements OnDestroy {
  /**
   * Null means that no organisation is known yet; it is held back, so the view only has to deal
   * with a real one.
   */
  readonly organizationInfo$ = this._userService.userOrganization$.pipe(filter((organization) => organization !== null));
  readonly reading = new Reading(() => this._read(), {
    // The first result, the organisation, is skipped here because organizationInfo$ delivers it.
    show: ([, employee, companies]) => {
      this.employee = employee;
      // A company that needs approval can't be chosen. Of 1, 2 and 3 with 3 needing approval, two
      // are offered; of 1 and 3 only one is left, so the list becomes empty.
      const own = companies.filter(({ needsApproval }) => !needsApproval);
      this.companies = own.length > 1 ? own : [];
    },
  });
  /** A switch to another organisation is running. */
  loading = false;
  /** All organisations of the user; empty if there is only one. */
  companies?: CompanyModel[];
  employee?: EmployeeInfoModel;

  /**
   * Tells a switch that ends late whether there still is a page to show the new data.
   */
  private _isGone = false;
  private readonly _forms = inject(OpenBars);

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
  ) {}

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  ngOnDestroy(): void {
    this._isGone = true;
  }

  getUserInfo(organization: OrganizationInfoModel): AccountUserInfoViewModel {
    return new AccountUserInfoViewModel(organization);
  }

  /** Asks before a switch or a log-out: forms are kept while the user looks at other pages, but not beyond these. */
  get hasUnfinished(): boolean {
    return this._forms.isAnyFilled;
  }

  chooseCompany(id: string): void {
    // No question if nothing would be lost: either no form is filled, or the company is the active
    // one and selectActiveCompany will ignore it.
    if (!this.hasUnfinished || this._isActive(id)) return this.selectActiveCompany(id);
    const text = 'Введённое в незаконченных формах не сохранится';
    this._modalService
      .ask({ title: 'Сменить организацию?', text, yes: 'Сменить', no: 'Остаться' })
      .subscribe((agrees) => agrees && this.selectActiveCompany(id));
  }

  /** The switch and the reading of the new company's data go on if the user leaves the page. */
  selectActiveCompany(id: string): void {
    // A second press during a switch is ignored, so two changes of company can't overtake each
    // other.
    if (this.loading || this._isActive(id)) return;
    // Set back by finalize after success and failure alike, so that the user can try again after a
    // refusal.
    this.loading = true;
    this._userService
      .changeCompany(id)
      .pipe(finalize(() => (this.loading = false)))
      .subscribe({
        next: () => {
          // Cleared at once, so that the former company's rights aren't used if the reading fails.
          this._userService.Organization = undefined;
          this._userService.Employee = undefined;
          // The service still needs the new company's data after the page is gone. There is nobody
          // to show an error to, and without the empty handler RxJS would report it as unhandled.
          if (this._isGone) this._read().subscribe({ error: () => undefined });
          else this.reading.readAnew();
        },
        // The former company's data is left as it is, since the switch didn't take place.
        error: (error: ErrorModel) => this._modalService.showError(error),
      });
  }

  open(page: 'phone' | 'email'): void {
    void this._router.navigateByUrl(`/cabinet/user/${page}`);
  }

  private _isActive(id: string): boolean {
    // False before the first reading, and also when the list was emptied because there is only one
    // company.
    return !!this.companies?.some(({ Active, Id }) => Active && Id === id);
  }

  private _read() {
    // forkJoin emits once, after all three requests have completed, and fails as soon as one of
    // them fails. The page therefore never gets the employee without the companies.
    return forkJoin([this._userService.getOrganization(), this._userService.getEmployee(), this._userService.getCompanies()]);
  }
}
