/*
 * Renders the company list, the choice at log-in and the organisation block with stubbed services,
 * and checks them through their DOM. The list tests share one helper that builds companies, sets
 * the inputs and collects the chosen ids. The other tests set up their own component, with the
 * limits of the long layout and the states of the organisation as cases.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, Observable, of } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CompanyModel } from 'corvane/user/models/company.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { SelectCompanyComponent } from './select-company.component';
import { UserInfoCompanyListComponent } from './user-info-company-list.component';
import { UserInfoComponent } from './user-info.component';

describe('the company list', () => {
  const showInfo = vi.fn();

  // Creates a list of `count` companies with ids from 0 up, of which only company 0 is active.
  // `rows` queries the DOM anew at each call, because pinning and searching change the rows.
  const show = (count: number, inputs: object) => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: IModalService, useValue: { showInfo } },
        { provide: UserCorporateService, useValue: { pinCompany: () => of(undefined) } },
      ],
    });
    const list = TestBed.createComponent(UserInfoCompanyListComponent);
    const companies = Array.from(
      { length: count },
      (_, index) => new CompanyModel({ id: String(index), name: `ООО «№ ${index}»`, active: index ? 'false' : 'true' }),
    );
    // setInput goes through the inputs' transforms and marks the component for checking, which
    // plain assignment wouldn't do.
    for (const [name, value] of Object.entries({ companies, ...inputs })) list.componentRef.setInput(name, value);
    const chosen: string[] = [];
    list.componentInstance.toggleCompanyEvent.subscribe(({ Id }) => chosen.push(Id));
    list.detectChanges();
    const element = list.nativeElement as HTMLElement;
    const rows = () => [...element.querySelectorAll<HTMLElement>('kw-user-info-company-item')];
    return { list, element, rows, chosen, companies };
  };

  it('pins a company without choosing it, up to the limit', () => {
    const { list, rows, chosen, companies } = show(7, { isShowAdditionalControls: true, model: new SearchFormViewModel() });
    // Rows are found by a part of their text. That is unambiguous for ids 0 to 6; with eleven
    // companies '№ 1' would also match '№ 10'.
    const pin = (id: string) => {
      const row = rows().find((one) => one.textContent?.includes(`№ ${id}`))!;
      // The check stands before each event: in the second round it proves that the touch of the
      // first round hasn't shown the pin. Only the mouse then brings it up for the click.
      for (const pointerType of ['touch', 'mouse']) {
        expect(row.querySelector('.pin')).toBeNull();
        row.dispatchEvent(new PointerEvent('pointerenter', { pointerType }));
        list.detectChanges();
      }
      row.querySelector<HTMLElement>('.pin')!.click();
      list.detectChanges();
    };
    // Six pins are tried: 6 to 2 fill the five places, and 1 is refused with the single notice.
    for (const id of ['6', '5', '4', '3', '2', '1']) pin(id);
    // The ids come in the order of `companies`, not in the order of pinning.
    expect(companies.filter(({ Pinned }) => Pinned).map(({ Id }) => Id)).toEqual(['2', '3', '4', '5', '6']);
    expect(showInfo).toHaveBeenCalledTimes(1);
    // Clicks on the pin must not reach the row, or each of them would also have chosen a company.
    expect(chosen).toEqual([]);
    // Company 2 is now the first row, as pinned companies stand first and keep their order among
    // themselves.
    rows()[0].querySelector<HTMLElement>('.row')!.click();
    expect(chosen).toEqual(['2']);
  });

  it('finds companies by their names and says when there are none', () => {
    const model = new SearchFormViewModel();
    const { list, element, rows } = show(12, { isShowAdditionalControls: true, model });
    // Twelve companies reach the limit of ten, and outside the modal that gives the long layout.
    expect([element.querySelector('h2')?.textContent, element.classList.contains('long')]).toEqual(['Все компании 12', true]);
    // Among the numbers 0 to 11 only one name contains '№ 11'.
    model.setFormValue('Search', '№ 11');
    list.detectChanges();
    expect(rows()).toHaveLength(1);
    model.setFormValue('Search', 'Ромашка');
    list.detectChanges();
    expect(element.textContent).toContain('Ничего не нашлось');
  });

  // Company 0 is active in both cases; only outside the modal may it be marked.
  it.each([
    [true, 0],
    [false, 1],
  ])('in the modal (%s) marks %s companies as active', (isInModal, marked) => {
    const { element } = show(10, { isInModal });
    expect(element.querySelectorAll('.triggered')).toHaveLength(marked);
  });
});

// Nine and ten lie on both sides of longList, so a shifted comparison would fail one of the cases.
it.each([
  [9, false],
  [10, true],
])('of %s companies the one to begin with can be searched for: %s', (length, canSearch) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: IModalService, useValue: {} }, { provide: UserCorporateService, useValue: {} }],
  });
  const choice = TestBed.createComponent(SelectCompanyComponent);
  // The companies must be set before the first change detection, which draws the list and decides
  // about the search field.
  choice.componentInstance.initialize(Array.from({ length }, (_, index) => new CompanyModel({ id: String(index), name: 'ООО «Кедр»' })));
  choice.detectChanges();
  const element = choice.nativeElement as HTMLElement;
  expect([element.querySelectorAll('kw-user-info-company-item').length, !!element.querySelector('input')]).toEqual([length, canSearch]);
});

it('the organisation block shows no name until the present organisation is known', () => {
  const organization = (ShortName: string, IsBlocked = false) => Object.assign(new OrganizationInfoModel(), { ShortName, IsBlocked });
  const userOrganization$ = new BehaviorSubject<OrganizationInfoModel | null>(organization('Арбуз'));
  // The request never answers, so whatever the block shows comes from userOrganization$ alone.
  const getOrganization = (): Observable<never> => NEVER;
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: UserCorporateService, useValue: { getOrganization, userOrganization$ } }],
  });
  const block = TestBed.createComponent(UserInfoComponent);
  // Values pushed into the subject reach the DOM only after change detection, so each reading runs
  // it first. The first call also triggers ngOnInit, which subscribes.
  const text = () => {
    block.detectChanges();
    return (block.nativeElement as HTMLElement).textContent?.trim();
  };
  expect(text()).toContain('Арбуз');
  // While the organisation is unknown, the former name must vanish and not linger.
  userOrganization$.next(null);
  expect(text()).toBe('');
  // A blocked organisation shows neither its name nor the button that leads to the user page.
  userOrganization$.next(organization('Берёза', true));
  expect(text()).toBe('Компания заблокирована');
  expect(block.nativeElement.querySelector('button')).toBeNull();
});
