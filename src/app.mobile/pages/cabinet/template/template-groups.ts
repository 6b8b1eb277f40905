import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { TemplateModel } from 'corvane/template/template.model';
import { isCardTemplate } from 'src/app.mobile/custom.module/template/template-menu.component';

export interface TemplateGroup {
  code: string;
  name: string;
  list: TemplateModel[];
  showAll: boolean;
}

const { NALOG, SELF, TAMOZH, UL } = ContragentTypes;
const kinds: [code: string, name: string][] = [
  ['ruble', 'Рублевые'],
  ['budget', 'Бюджетные'],
  ['between', 'Между своими счетами'],
  ['b2c', 'По номеру карты'],
  ['other', 'Остальные'],
];

/** The templates by their kinds, each in the order of the bank's list; favourites stand in front, too. Groups without any are left out. */
export function groupTemplates(templates: TemplateModel[]): TemplateGroup[] {
  const favourites = templates.filter(({ TemplateDescription }) => TemplateDescription.Favourites);
  const ofKinds = kinds.map(([code, name]) =>
    createGroup(
      code,
      name,
      templates.filter((template) => getKind(template) === code),
    ),
  );
  return [createGroup('favourites', 'Избранные', favourites), ...ofKinds].filter(({ list }) => list.length);
}

export function findTemplates(templates: TemplateModel[], text: string): TemplateGroup[] {
  const wanted = text.toLowerCase();
  const found = templates.filter(({ Info }) => Info.toLowerCase().includes(wanted));
  return found.length ? [createGroup('filter', 'Результаты поиска', found)] : [];
}

function createGroup(code: string, name: string, list: TemplateModel[]): TemplateGroup {
  return { code, name, list, showAll: false };
}

function getKind(template: TemplateModel): string {
  if (isCardTemplate(template)) return 'b2c';
  const payee = template.CorrType;
  if (payee === UL) return 'ruble';
  if (payee === NALOG || payee === TAMOZH) return 'budget';
  return payee === SELF ? 'between' : 'other';
}
