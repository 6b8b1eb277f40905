/*
 * Checks the list's view model on short lists: paging with expansion, searching within one kind,
 * and moving between slides.
 */
import { TemplateModel } from '../template.model';
import { TemplateListViewModel } from './template-list.view-model';

const create = (name: string, isPlanned = false) => TemplateModel.create({ id: name, isPlanned, description: { name } });
const names = ({ TemplateList }: TemplateListViewModel) => TemplateList.map(({ Info }) => Info.trim()).join('');

it('a list is cut to its page, and shows every template once it is expanded', () => {
  const list = new TemplateListViewModel(
    [...'еёждгвбаик'].map((name) => create(name)),
    3,
  );
  list.initFilter();
  expect([names(list), list.ShowAllBtnText]).toEqual(['абв', 'Показать все']);
  list.toggleList();
  expect([list.TemplateList.length, list.ShowAllBtnText, list.ShowSearchControl]).toEqual([10, 'Скрыть', true]);
  list.toggleList();
  expect(list.TemplateList).toHaveLength(3);
});

it('searches among the templates with a schedule, and says when nothing is found', () => {
  const list = new TemplateListViewModel([create(' вода', true), create('Аренда', true), create('Свет')], null, 'regular');
  // The leading space of " вода" is ignored; compared as it stands, it would put that name first.
  expect(names(list)).toBe('Арендавода');
  list.filering({ Search: 'ВОД' });
  expect([names(list), list.SearchError]).toEqual(['вода', '']);
  // "Свет" exists but has no schedule, so the "regular" list does not contain it and the search
  // comes up empty.
  list.filering({ Search: 'свет' });
  expect([names(list), list.SearchError]).toEqual(['', 'Шаблоны не найдены']);
  list.filering({ Sort: '<' });
  expect(names(list)).toBe('водаАренда');
});

it('slides end with the last template', () => {
  const list = new TemplateListViewModel(
    [...'абвгдеж'].map((name) => create(name)),
    3,
  );
  list.slideTo(-1);
  expect(list.activeSlide).toBe(0);
  // Seven templates in pages of three make slides 0, 1 and 2. The third step would reach 3 and is
  // refused, so the list stays on the slide that holds the seventh.
  for (const _ of [1, 2, 3]) list.slideTo(1);
  expect([names(list), list.IsToRight, list.IsToLeft]).toEqual(['ж', false, true]);
});
