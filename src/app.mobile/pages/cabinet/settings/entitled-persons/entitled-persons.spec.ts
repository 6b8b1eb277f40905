import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { AlertController, AlertOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { EntitledPersonFormViewModel } from 'corvane/user/entitled-persons/entitled-person-form.view-model';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsListViewModel } from 'corvane/user/entitled-persons/entitled-persons-list.view-model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { PersonCreateComponent } from './person-create.component';

const anna = { id: '7', fio: 'Кравцова Анна', phone: '79161234501', status: 'new', docType: 'entitled_person' };

it('the list follows the search once the typing has paused', () => {
  vi.useFakeTimers();
  const list = new EntitledPersonsListViewModel();
  list.AllItems = [anna, { id: '8', fio: 'Ёлкин Павел' }].map((person) => new EntitledPersonModel(person));
  list.initialize(list.AllItems);
  const search = (text: string) => {
    list.Filter.setFormValue('Search', text);
    const before = list.Items.length;
    vi.advanceTimersByTime(99);
    expect(list.Items).toHaveLength(before);
    vi.advanceTimersByTime(1);
    return [list.Items.map(({ Id }) => Id), list.NoResults];
  };
  expect(search('елкин')).toEqual([['8'], false]);
  expect(search('Петров')).toEqual([[], true]);
  expect(search('')).toEqual([['7', '8'], false]);
  list.unsubscribeFromChanges();
  vi.useRealTimers();
});

it('the form sends the seven fields of a person and nothing else', () => {
  const form = new EntitledPersonFormViewModel(new EntitledPersonModel(anna));
  form.setFormValue('Position', ' Директор ');
  expect(form.toModel().toDto()).toEqual({
    id: '7',
    fio: 'Кравцова Анна',
    phone: '79161234501',
    fioLatin: '',
    position: 'Директор',
    responsibilities: '',
    fax: '',
  });
});

it.each([
  ['7', 'cabinet/settings/persons-list/7/view'],
  [undefined, 'cabinet/settings/persons-list'],
])('"back" asks before it leaves the form of the person %s, and only while the form is open', async (id, address) => {
  const goBackEvent = new Subject<void>();
  const alerts: AlertOptions[] = [];
  const navigateByUrl = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: ElementRef, useValue: {} }] });
  const page = TestBed.runInInjectionContext(
    () =>
      new PersonCreateComponent(
        { getEntitledPerson: () => of(new EntitledPersonModel(anna)) } as unknown as EntitledPersonsService,
        { snapshot: { params: { id } } } as unknown as ActivatedRoute,
        { navigateByUrl } as unknown as Router,
        { goBackEvent } as unknown as GoBackService,
        { create: async (options: AlertOptions) => (alerts.push(options), { present: async () => {} }) } as unknown as AlertController,
        { instant: (text: string) => text } as unknown as TranslateService,
        {} as IModalService,
      ),
  );
  page.ngOnInit();
  goBackEvent.next();
  page.ionViewWillEnter();
  goBackEvent.next();
  page.ionViewWillLeave();
  goBackEvent.next();
  expect(alerts.map(({ message }) => message)).toEqual(['После закрытия страницы введенные ранее данные не сохранятся']);
  expect(navigateByUrl).not.toHaveBeenCalled();
  const [leave] = alerts[0].buttons as { handler: (value?: unknown) => unknown }[];
  leave.handler();
  expect(navigateByUrl).toHaveBeenCalledWith(address, { replaceUrl: true });
  page.ngOnDestroy();
});
