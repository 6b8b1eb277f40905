/*
 * Runs the mobile recipient form in the document with the real manager and employee form service,
 * over a fake dictionary. `open` mounts the form inside an element that looks like a modal window,
 * lets the dictionary lists arrive and returns the filled form. The test then changes the type of
 * document, and checks the visible fields and the entry passed to the save mock.
 */
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Observable, of, Subject } from 'rxjs';

import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { EmployeeInfoFormService } from 'corvane/employee/employee-info-form.service';
import { RecipientFormManagerService } from './recipient-form-manager.service';
import { RecipientFormMobileComponent } from './recipient-form-mobile.component';

const entries = (list: [code: string, name: string][]) => list.map(([code, name]) => new DictionaryBaseModel({ code, name }));
/**
 * Keyed by the type that is passed to `getDictionary`.
 */
const lists: Record<string, DictionaryBaseModel[]> = {
  country: entries([
    ['643', 'Россия'],
    ['398', 'Казахстан'],
  ]),
  identity_document: entries([
    ['21', 'Паспорт гражданина РФ'],
    ['31', 'Паспорт иностранного гражданина'],
  ]),
};
/**
 * The series and the department code are filled in so that the test can see them emptied.
 * `docTypeId` is a number here, but is saved as a string.
 */
const person = new RecipientModel({
  id: 7,
  fullName: 'Иванов Иван',
  birthdate: '1990-03-02',
  resident: '643',
  docTypeId: 21,
  docSer: '4508',
  docNum: '123456',
  docIssueBy: 'ОВД',
  docIssueDate: '2010-05-04',
  docDepCode: '770-045',
  // Only those who pay in cash are asked for their phone, so this one isn't checked.
  phone: '12-34',
});

describe('the form of a person who deals with cash', () => {
  // Answers synchronously with 7, the id of the person above, so the call can be checked right
  // after the click.
  const saved = vi.fn((_: unknown): Observable<OperationFunctionResultModel<number>> =>
    of(new OperationFunctionResultModel<number>().result(7)),
  );
  // A `Subject` doesn't repeat past values, so the lists must be requested before `ready.next()`,
  // or they never arrive.
  const ready = new Subject<void>();
  const modal = Object.assign(document.createElement('div'), { className: 'modal-container' });

  // `open` attaches the element to `document.body` by hand, so it has to be removed by hand too.
  afterEach(() => modal.remove());

  function open() {
    const dictionary = {
      // Completes after one list, like a finished request; a `forkJoin` over it would otherwise
      // never emit.
      getDictionary: (type: string) =>
        new Observable<DictionaryBaseModel[]>((subscriber) =>
          ready.subscribe(() => {
            subscriber.next(lists[type]);
            subscriber.complete();
          }),
        ),
      editRecipientInfo: saved,
    };
    // An empty modal service is enough as long as the save succeeds, since the component uses it
    // only to show an error.
    TestBed.configureTestingModule({
      providers: [provideNoopAnimations(), provideTranslateService(), provideRouter([]), { provide: IModalService, useValue: {} }],
    });
    const fixture = TestBed.createComponent(RecipientFormMobileComponent);
    const element: HTMLElement = fixture.nativeElement;
    modal.append(element);
    document.body.append(modal);
    const service = dictionary as unknown as DictionaryService;
    // The user service can be empty, because the known employees aren't read for a stored person.
    // `isContributor` is left out and so is false.
    fixture.componentInstance.initialize(
      new RecipientFormManagerService(service, new EmployeeInfoFormService(service), {} as never),
      person,
    );
    fixture.detectChanges();
    ready.next();
    fixture.detectChanges();
    return { element, fixture, form: fixture.componentInstance.model! };
  }

  it('opens its lists inside its window, and shows the fields for the kind of document', async () => {
    const { element, fixture, form } = open();
    expect(element.textContent).toContain('Серия');
    // The second list is that of the document types. No list of employees comes before it, as a
    // stored person has none to choose from.
    element.querySelectorAll<HTMLElement>('[role=combobox]')[1].click();
    fixture.detectChanges();
    // Searches the whole document, so that an option drawn outside the window is found too and
    // fails the check below.
    const option = [...document.querySelectorAll<HTMLElement>('[role=option]')].find(({ textContent }) =>
      textContent?.includes('иностранного'),
    );
    expect(option?.closest('.modal-container')).toBe(modal);
    option?.click();
    fixture.detectChanges();
    expect(element.textContent).not.toContain('Серия');

    // The stored phone '12-34' doesn't matter here: its control is disabled for a person who isn't
    // a contributor, and Angular leaves disabled controls out of the validity.
    expect(form.Form.valid).toBe(true);
    element.querySelector<HTMLElement>('kw-ui-button button')!.click();
    // The chosen document has neither a series nor a department code, so '4508' and '770-045' give
    // way to empty strings, while the number stays. The hidden phone is still sent.
    expect(saved.mock.lastCall?.[0]).toMatchObject({
      id: 7,
      birthdate: '1990-03-02',
      docTypeId: '31',
      docSer: '',
      docNum: '123456',
      docDepCode: '',
      phone: expect.stringMatching(/^12-?34$/),
    });
  });
});
