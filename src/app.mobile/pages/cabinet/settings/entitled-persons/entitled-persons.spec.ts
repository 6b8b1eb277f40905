/*
 * Checks the view models behind the contact person pages without a server: how the list follows
 * its search, and what the form hands over to be sent.
 */
import { EntitledPersonFormViewModel } from 'corvane/user/entitled-persons/entitled-person-form.view-model';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsListViewModel } from 'corvane/user/entitled-persons/entitled-persons-list.view-model';

/**
 * The fields status and docType are there to show that the form leaves them out.
 */
const anna = { id: '7', fio: 'Кравцова Анна', phone: '79161234501', status: 'new', docType: 'entitled_person' };

it('the list follows the search once the typing has paused', () => {
  vi.useFakeTimers();
  const list = new EntitledPersonsListViewModel();
  list.AllItems = [anna, { id: '8', fio: 'Ёлкин Павел' }].map((person) => new EntitledPersonModel(person));
  list.initialize(list.AllItems);
  // Nothing may change 99 ms after typing; the next millisecond completes the pause of 100 ms and
  // applies the search.
  const search = (text: string) => {
    list.Filter.setFormValue('Search', text);
    const before = list.Items.length;
    vi.advanceTimersByTime(99);
    expect(list.Items).toHaveLength(before);
    vi.advanceTimersByTime(1);
    return [list.Items.map(({ Id }) => Id), list.NoResults];
  };
  // The search ignores case and treats е and ё as one letter, so 'елкин' finds 'Ёлкин'.
  expect(search('елкин')).toEqual([['8'], false]);
  expect(search('Петров')).toEqual([[], true]);
  expect(search('')).toEqual([['7', '8'], false]);
  list.unsubscribeFromChanges();
  vi.useRealTimers();
});

it('the form sends the seven fields of a person and nothing else', () => {
  const form = new EntitledPersonFormViewModel(new EntitledPersonModel(anna));
  // The spaces around the value are expected to be trimmed, and fields that the person lacks to be
  // sent as ''.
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
