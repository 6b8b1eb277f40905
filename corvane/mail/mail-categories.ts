import { assertArray } from 'corvane/core/utils/array.utils';
import type { DictionaryMailTypeNewModel, MailCategoryDto, MailSubcategoryDto } from './mail-dictionaries';

/** The types of letters as a tree: the user picks a category, then what exactly it is about. */
export class MailCategories {
  /** In the bank's order. */
  readonly categories: string[];

  private readonly _subcategories: (MailSubcategoryDto & { mailType?: string })[];

  constructor(types: DictionaryMailTypeNewModel[] = []) {
    const all = types.flatMap(({ Code, subcategory }) => subcategory.map((entry) => ({ ...entry, mailType: Code })));
    this._subcategories = sort(all);
    const categories = sort(all.flatMap(({ category }) => assertArray<MailCategoryDto>(category)));
    this.categories = [...new Set(categories.map(({ name }) => name))];
  }

  getSubcategories(category: string): string[] {
    return [...new Set(this._getEntries(category).map(({ name }) => name))];
  }

  /** The code of the letter type for this category and subcategory. */
  getMailType(category: string, subcategory: string): string | undefined {
    return this._getEntries(category).find(({ name }) => name === subcategory)?.mailType;
  }

  getMatchedFunctionalityText(category: string, subcategory: string): string {
    return this._getEntries(category).find(({ name }) => name === subcategory)?.text ?? '';
  }

  /** Where the user finds a type: the category that all of its subcategories share, and the subcategory if there is only one. */
  find(type?: string | null): { category?: string; subcategory?: string } {
    const [first, ...others] = this._subcategories.filter(({ mailType }) => mailType === type);
    if (!first) return {};
    const category = getCategories(first).find((name) => others.every((other) => getCategories(other).includes(name)));
    return { category, subcategory: category && !others.length ? first.name : undefined };
  }

  private _getEntries(category: string) {
    return this._subcategories.filter((entry) => getCategories(entry).includes(category));
  }
}

function getCategories({ category }: MailSubcategoryDto): string[] {
  return assertArray<MailCategoryDto>(category).map(({ name }) => name);
}

function sort<T extends MailCategoryDto>(entries: T[]): T[] {
  return [...entries].sort((one, other) => one.order - other.order);
}
