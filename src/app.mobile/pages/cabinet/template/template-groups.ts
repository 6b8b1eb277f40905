/*
 * Turns the flat list of templates into the groups that the list page shows, either by kind or as
 * one group of search results. Both ways return new groups, all closed, that share the given
 * template objects.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { TemplateModel } from 'corvane/template/template.model';

export interface TemplateGroup {
  code: string;
  name: string;
  list: TemplateModel[];
  showAll: boolean;
}

const { NALOG, SELF, TAMOZH, UL } = ContragentTypes;
/**
 * The order here is the order on the page. Each code that getKind can return needs an entry, or
 * its templates would appear in no kind.
 */
const kinds: [code: string, name: string][] = [
  ['ruble', 'Рублевые'],
  ['budget', 'Бюджетные'],
  ['between', 'Между своими счетами'],
  ['b2c', 'По номеру карты'],
  ['other', 'Остальные'],
];

/**
 * Groups the templates by kind, each group in the order of the bank's list. Favourites also form the first group. Empty groups are left
 * out.
 */
export function groupTemplates(templates: TemplateModel[]): TemplateGroup[] {
  const favourites = templates.filter(({ TemplateDescription }) => TemplateDescription.Favourites);
  const ofKinds = kinds.map(([code, name]) =>
    createGroup(
      code,
      name,
      templates.filter((template) => getKind(template) === code),
    ),
  );
  // A favourite rouble template is listed twice: under "favourites" and under "ruble".
  return [createGroup('favourites', 'Избранные', favourites), ...ofKinds].filter(({ list }) => list.length);
}

/**
 * Without a match the result is an empty array, not an empty group.
 */
export function findTemplates(templates: TemplateModel[], text: string): TemplateGroup[] {
  const found = templates.filter(({ Info }) => hasNamePart(Info, text));
  return found.length ? [createGroup('filter', 'Результаты поиска', found)] : [];
}

function createGroup(code: string, name: string, list: TemplateModel[]): TemplateGroup {
  return { code, name, list, showAll: false };
}

function getKind({ CorrType, DocType }: TemplateModel): string {
  // Tested before CorrType, so a card transfer is "b2c" whatever its recipient.
  if (isCardTransfer(DocType)) return 'b2c';
  if (CorrType === UL) return 'ruble';
  if (CorrType === NALOG || CorrType === TAMOZH) return 'budget';
  return CorrType === SELF ? 'between' : 'other';
}
