/*
 * Shows companies as rows, filters them by the search text and lets the user pin some of them. The
 * search model belongs to the parent and is read anew whenever the getters run, so no filtered
 * copy is kept. Pinning goes to the user service and changes the company object itself, after
 * which the getter puts it among the pinned ones.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AppOptions } from 'corvane/app/app.options';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { SearchFormStandaloneControlComponent } from 'corvane/form-controls/components/text/search-form-standalone-control.component';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CompanyModel } from 'corvane/user/models/company.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { UserInfoCompanyItemComponent } from './user-info-company-item.component';

/** From this length on the list has the layout for many companies. */
export const longList = 10;

/** The user's companies to choose from; with the additional controls they can be searched and pinned. */
@Component({
  selector: 'kw-user-info-company-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SearchFormStandaloneControlComponent, TranslatePipe, UserInfoCompanyItemComponent],
  host: { '[class.in-modal]': 'isInModal', '[class.searchable]': 'isShowAdditionalControls', '[class.long]': 'isLong' },
  templateUrl: './user-info-company-list.component.html',
  styleUrl: './user-info-company-list.component.scss',
})
export class UserInfoCompanyListComponent {
  @Input() companies: CompanyModel[] = [];
  @Input({ transform: booleanAttribute }) isInModal = false;
  @Input({ transform: booleanAttribute }) isShowAdditionalControls = false;
  @Input({ transform: booleanAttribute }) showMultiCompany = false;
  /** Without it there is no search field. */
  @Input() model?: SearchFormViewModel;
  @Output() readonly toggleCompanyEvent = new EventEmitter<CompanyModel>();

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _modalService: IModalService,
    private readonly _tracker: JsTrackerService,
    private readonly _translate: TranslateService,
  ) {}

  /**
   * Counts all companies, not the found ones, so the layout doesn't change while the user types.
   */
  get isLong(): boolean {
    return this.companies.length >= longList && !this.isInModal;
  }

  /**
   * Undefined without a model.
   */
  get search(): TextFormControlViewModel | undefined {
    return this.model?.getControl('Search') as TextFormControlViewModel | undefined;
  }

  /** The pinned ones stand first. */
  get filteredCompanies(): CompanyModel[] {
    // Without a model the query is undefined.
    const query: string | undefined = this.model?.getValue();
    const found = this.companies.filter(({ Name }) => hasNamePart(Name, query));
    // Both filters keep the given order within their group: with B and D pinned, A B C D becomes B
    // D A C. The input array itself isn't reordered.
    return [...found.filter(({ Pinned }) => Pinned), ...found.filter(({ Pinned }) => !Pinned)];
  }

  handlePinCompany(company: CompanyModel): void {
    const limit = AppOptions.Instance.AmountOfPinnedCompanies;
    // The limit counts pinned companies that the search hides too. It holds back only new pins;
    // with the limit reached, a company can still be unpinned.
    if (!company.Pinned && this.companies.filter(({ Pinned }) => Pinned).length >= limit) {
      this._modalService.showInfo(this._translate.instant('Можно закрепить не более {{limit}} компаний', { limit }));
      return;
    }
    // The wanted state is fixed before the request, so the answer sets what was asked for.
    const pinned = !company.Pinned;
    this._userService.pinCompany(company.Id, pinned).subscribe({
      // The row changes only after the service has succeeded; on an error the company keeps its
      // former state.
      next: () => (company.Pinned = pinned),
      error: (error: ErrorModel) => this._modalService.showError(error),
    });
  }

  trackSearch(): void {
    // Only the fact of a search is reported, not the text.
    this._tracker.trackEvent('CompanySearch');
  }
}
