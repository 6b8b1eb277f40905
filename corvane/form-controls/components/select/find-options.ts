/*
 * Filters options by a typed text after bringing the query and each field, freed of HTML, to one
 * simple form.
 */
import { htmlToPlaintext } from 'corvane/core/utils/html.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

type Searchable = SelectItemModel & { Number?: string; Info?: string };

/** The options whose name, description or number contains the text. Spaces inside numbers don't matter. */
export function findOptions<TItem extends SelectItemModel>(options: TItem[], query: string | null | undefined): TItem[] {
  const wanted = simplify(query);
  // A blank query gives back the same array, not a copy.
  if (!wanted) return options;
  return options.filter((option) => {
    const { Name, Description, Number, Info } = option as Searchable;
    return [Name, Description, Number, Info].some((text) => simplify(text && htmlToPlaintext(text)).includes(wanted));
  });
}

function simplify(text: string | null | undefined): string {
  // Lower case comes first, so "Ё" is replaced too: "Счёт 44" becomes "счет44".
  return (text ?? '').toLowerCase().replaceAll('ё', 'е').replace(/\s/g, '');
}
