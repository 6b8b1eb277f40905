/*
 * Loads the groups of deposit programs, narrows them by the user's filter and arranges them in
 * titled sections. Both a finished reading and a changed filter lead to _applyFilter, which
 * rebuilds the sections from the full set of groups, so loosening a filter needs no new request.
 * The page resumes its reading on entering and ends it on leaving. A choice passes only the code
 * and key of a group on to the next page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { DepositFilter, fitsFilter } from 'corvane/products/deposits/programs/deposit-filter';
import { DepositProgramGroup, DepositProgramGroups } from 'corvane/products/deposits/programs/deposit-program-group';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { DepositProgramGroupFilterComponent } from './deposit-program-group-filter.component';
import { DepositProgramGroupComponent } from './deposit-program-group.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/**
 * One titled block of the list; _applyFilter drops blocks without groups.
 */
interface Section {
  title: string;
  groups: DepositProgramGroup[];
}

/** The deposits that the company can open: the bank's offers to it first, then those for everybody. */
@Component({
  selector: 'deposit-program-group-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomModalComponent,
    DepositProgramGroupComponent,
    DepositProgramGroupFilterComponent,
    PageComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './deposit-program-group-list.component.html',
  styleUrl: './deposit-program-group-list.component.scss',
})
export class DepositProgramGroupListComponent {
  readonly reading = new Reading(() => this._deposits.getDepositProgramGroups(), { show: () => this._applyFilter() });
  /**
   * Undefined means that no filter is in force, which also affects the section's title.
   */
  filterValue?: DepositFilter;
  isFilterShown = false;

  protected sections: Section[] = [];

  constructor(
    private readonly _deposits: DepositsService,
    private readonly _router: Router,
  ) {}

  get groups(): DepositProgramGroups | undefined {
    return this.reading.value;
  }

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  /**
   * The code goes into the path and the key into the query, where the next page reads it as
   * "group". The object itself isn't passed, as it may hold just the programs that fit the filter.
   */
  selectGroup({ code, key }: DepositProgramGroup): void {
    void this._router.navigate(['/cabinet/deposit/open', code], { queryParams: { group: key } });
  }

  toggleFilterModal(): void {
    this.isFilterShown = !this.isFilterShown;
  }

  handleFilterApply(filter: DepositFilter): void {
    // A filter whose values are all falsy counts as none: an amount of 0 with move set to false
    // gives undefined, while an amount of 100000 keeps the filter.
    this.filterValue = Object.values(filter).some(Boolean) ? filter : undefined;
    this.isFilterShown = false;
    this._applyFilter();
  }

  resetFilter(): void {
    // An empty object has no truthy value, so this clears the filter, closes the modal and
    // rebuilds the list.
    this.handleFilterApply({});
  }

  showEmptyListMessage(): boolean {
    // Needs loaded groups, so the message doesn't appear during the first reading, when the
    // sections are empty too.
    return Boolean(this.groups) && !this.sections.length;
  }

  /** With a filter for the sum or the term, the list shows the rates for these instead of the deposit's best ones. */
  private _applyFilter(): void {
    const filter = this.filterValue ?? {};
    // Of a group with three programs of which one fits, a new group with that one program is
    // shown, so its figures come from it alone. The original keeps all its programs for the next
    // filter and gets only the suitable mark. A group where nothing fits gives an empty array,
    // which flatMap drops.
    const suitable = [...(this.groups?.values() ?? [])].flatMap((group) => {
      const programs = group.items.filter((program) => fitsFilter(program, filter));
      group.suitable = programs.length > 0;
      return group.suitable ? new DepositProgramGroup(group.key, programs) : [];
    });
    const [personal, others] = [true, false].map((isPersonal) => suitable.filter((group) => group.isPersonal === isPersonal));
    // With personal offers present, the rest are titled as the other deposits. Without them the
    // title tells of a filter, or stays empty when the list is simply complete.
    const title = personal.length ? 'Другие депозиты' : this.filterValue ? 'Выбранные депозиты' : '';
    this.sections = [
      { title: 'Предложения вашей компании', groups: personal },
      { title, groups: others },
    ].filter(({ groups }) => groups.length);
  }
}
