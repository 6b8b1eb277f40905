/*
 * Checks the user page against a hand-written user service whose answers the tests change while
 * the page is open. The open helper builds the page with that service and enters it; the tests
 * then press rows and buttons and look at the rendered text. The service looks at its flags and
 * active company on subscription, so a change made between two presses takes effect in the next
 * request. Unless a test puts in a Subject, answers come synchronously and press can render the
 * outcome at once.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, defer, EMPTY, Observable, of, Subject, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PricedDraftsService } from 'corvane/document/priced-drafts.service';
import { CompanyModel } from 'corvane/user/models/company.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { AccountSelectPage } from './account-select.page';

/**
 * The name goes into the e-mail as well, so the e-mail on the page tells which company's data is
 * shown.
 */
const organization = (name: string) => Object.assign(new OrganizationInfoModel(), { FullName: name, EmailRKO: `${name}@example.com` });

/** A user with several companies: it can switch, and reads the data of the active one. */
class User {
  /**
   * changeCompany writes this id; the organisation and the active mark in the company list both
   * follow from it.
   */
  active = '1';
  refuses = false;
  Employee?: object;
  unreadable = false;
  readonly userOrganization$ = new BehaviorSubject<OrganizationInfoModel | null>(null);
  readonly logout = vi.fn(() => of(undefined));

  /**
   * Each entry is an id and, if given, needsApproval as text: ['3', 'true'] still needs approval,
   * while ['1'] counts as 'false'.
   */
  constructor(public companies: [string, string?][]) {}

  getOrganization = (): Observable<OrganizationInfoModel> =>
    defer(() => {
      // Fails before the subject is touched, so userOrganization$ still holds the former
      // organisation, which the page then must not show.
      if (this.unreadable) return throwError(() => new ErrorModel());
      const read = organization(`Компания ${this.active}`);
      this.userOrganization$.next(read);
      return of(read);
    });
  getEmployee = () => of({ FullName: 'Орлов М. А.', Name: 'М', Surname: 'О' });
  /**
   * The models are built anew on each subscription, so the active mark is right after a switch.
   * The casts to never let the strings pass the declared types.
   */
  getCompanies = () =>
    defer(() =>
      of(
        this.companies.map(
          ([id, needsApproval = 'false']) =>
            new CompanyModel({ id, name: `ООО ${id}`, active: String(id === this.active) as never, needsApproval: needsApproval as never }),
        ),
      ),
    );
  changeCompany = (id: string) =>
    defer(() => {
      // The refusal comes before the id is changed, so the former company stays active.
      if (this.refuses) return throwError(() => ErrorModel.create('Нет доступа'));
      this.active = id;
      return of({});
    });
}

describe('the user page', () => {
  const showError = vi.fn();
  let page: ComponentFixture<AccountSelectPage>;

  const open = (user: User) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: UserCorporateService, useValue: user },
        { provide: IModalService, useValue: { showError } },
        { provide: PricedDraftsService, useValue: { deleteOpen: () => EMPTY } },
      ],
    });
    page = TestBed.createComponent(AccountSelectPage);
    // Angular doesn't call this Ionic hook by itself, and without it the page would read nothing.
    page.componentInstance.ionViewWillEnter();
    page.detectChanges();
  };
  const text = () => (page.nativeElement as HTMLElement).textContent ?? '';
  // Spread into an array because a NodeList has no map. The rows are looked up at each call, since
  // a reading may have rendered them anew.
  const rows = () => [...(page.nativeElement as HTMLElement).querySelectorAll('app-account')] as HTMLElement[];
  const press = (element: HTMLElement) => {
    element.click();
    page.detectChanges();
  };

  it('offers the companies that the user works for and follows the switch', () => {
    const user = new User([['1'], ['2'], ['3', 'true']]);
    open(user);
    expect(rows().map((row) => row.textContent?.trim())).toEqual(['ООО 1', 'ООО 2']);
    expect(text()).toContain('Компания 1@example.com');

    press(rows()[1]);
    expect(text()).toContain('Компания 2@example.com');
    expect(rows()[1].querySelector('[aria-current]')).not.toBeNull();

    user.refuses = true;
    press(rows()[0]);
    expect(showError).toHaveBeenCalledWith(expect.objectContaining({ ErrorText: 'Нет доступа' }));
    expect(text()).toContain('Компания 2@example.com');
  });

  it('offers no choice to a user with only one company', () => {
    // Two companies, but one needs approval; the single one left gives no choice.
    open(new User([['1'], ['3', 'true']]));
    expect(text()).not.toContain('Изменить организацию');
  });

  it('never shows the former organisation when the new one can’t be read', () => {
    const user = new User([['1'], ['2']]);
    open(user);
    // The switch itself succeeds here and only the reading after it fails.
    user.unreadable = true;
    press(rows()[1]);
    expect(text()).not.toContain('Компания 1');

    user.unreadable = false;
    // The button of the load state repeats the reading, which now succeeds.
    press(page.nativeElement.querySelector('kw-load-state app-custom-button'));
    expect(text()).toContain('Компания 2');
  });

  it('reads the rights for the other company even when the user has left the page meanwhile', () => {
    const user = new User([['1'], ['2']]);
    open(user);
    const answer = new Subject<object>();
    // The answer is held back, so that the page can be destroyed while the switch is still
    // running.
    user.changeCompany = () => answer.pipe(tap(() => (user.active = '2')));
    user.Employee = { FullName: 'Орлов М. А.' };
    press(rows()[1]);
    page.destroy();
    answer.next({});
    expect(user.Employee).toBeUndefined();
    expect(user.userOrganization$.value?.FullName).toBe('Компания 2');
  });

  it('offers to log out before the organisation is known', () => {
    const user = new User([['1']]);
    // This Subject never emits, so the reading stays unfinished and no organisation becomes known.
    user.getOrganization = () => new Subject<never>();
    open(user);
    expect(page.nativeElement.querySelector('page-content').textContent.trim()).toBe('Выйти');
  });

  it('logs out only when the user confirms it', () => {
    const user = new User([['1']]);
    open(user);
    // The first button confirms and the second declines. They are looked up in the whole document
    // and anew each time, so a closed alert gives an empty list.
    const buttons = () => [...document.querySelectorAll<HTMLElement>('app-custom-alert app-custom-button')];
    const leave = page.nativeElement.querySelector('log-out app-custom-button') as HTMLElement;
    press(leave);
    press(buttons()[1]);
    expect([buttons().length, user.logout.mock.calls.length]).toEqual([0, 0]);
    press(leave);
    press(buttons()[0]);
    // deleteOpen is replaced by EMPTY, which completes at once, so logout has been called by now.
    expect(user.logout).toHaveBeenCalledTimes(1);
  });
});
