/*
 * Chooses the limits to show for an account and, separately, sums up entries of one kind.
 * `getLimitsIds` flattens the bank's packages into templates, keeps those that the package id and
 * the account number select, and stores them as view models in `items`. `filterCurrentLimits`
 * neither reads nor changes `items`, so it needs no earlier call.
 */
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { LimitTemplate, PackageLimitDto, RkoPackageInfoModel } from '../rko-package-info.model';
import { limitTemplates, newPackagesLimits, newPackagesLimitsTitles, packageIds } from './package-limit-tables';
import { RkoDetailsLimitViewModel } from './rko-details-limit.view-model';
import { SummedLimit } from './summed-limit';

/** The first digits of entrepreneurs' account numbers. */
const entrepreneurs = '40802';

/** The limits of an account's package. */
export class RkoPackageAccountLimitViewModel {
  items: RkoDetailsLimitViewModel[] = [];

  constructor(
    private readonly _packageId: string,
    private readonly _accountNumber: string,
  ) {}

  /**
   * Returns nothing despite its name: each call replaces `items`, in the order of the bank's
   * templates.
   */
  getLimitsIds(packages: RkoPackageInfoModel[]): void {
    const templates = this.prepareLimits(packages);
    const ids = this._getTemplateIds();
    this.items = templates
      .filter(({ templateId }) => ids.includes(Number(templateId)))
      .flatMap((template) => {
        // The first entry with a limit supplies all the figures; a template without one gives no
        // item.
        const limit = template.limits.find((entry) => entry.limit !== undefined);
        if (!limit) return [];
        const [title = ''] = findEntry(newPackagesLimitsTitles, Number(template.templateId)) ?? [];
        return new RkoDetailsLimitViewModel(limit, undefined, true, title, getAdditional(template, templates));
      });
  }

  /** Null when these templates contain no limit. */
  filterCurrentLimits(templates: LimitTemplate[], ids: (string | undefined)[], isOption = false): SummedLimit | null {
    const counted = templates
      .filter(({ templateId }) => ids.includes(templateId))
      .flatMap(({ limits }) => limits)
      // An entry without a rest may belong to an option that the account doesn't have, so it isn't counted.
      .filter(({ optionId, rest }) => rest || optionId);
    // The limit, its type and the rest come from the last counted entry; the used parts are added
    // up over all counted entries.
    const last: PackageLimitDto = counted.at(-1) ?? {};
    const limit = isOption ? last.optionLimit : last.limit;
    if (!limit) return null;
    const used = counted.reduce((sum, entry) => sum + parseNumber(isOption ? entry.optionUsed : entry.used), 0);
    return {
      limit,
      limitType: last.limitType,
      used: String(round(used, 2)),
      rest: isOption ? last.optionToUse : last.rest,
      optionId: last.optionId,
      isOption,
    };
  }

  prepareLimits(packages: RkoPackageInfoModel[]): LimitTemplate[] {
    return packages.flatMap(({ Templates = [] }) => Templates).filter(({ templateId }) => templateId);
  }

  private _getTemplateIds(): number[] {
    // Two lookups: the package id leads to a name, and the name with the kind of owner to template
    // ids.
    const [name = ''] = findEntry(packageIds, Number(this._packageId)) ?? [];
    const { corporateLimits, individualLimits } = newPackagesLimits;
    return (this._accountNumber.startsWith(entrepreneurs) ? individualLimits : corporateLimits)[name] ?? [];
  }
}

/** Transfers to other persons also count towards the limit of all transfers to persons. */
function getAdditional({ templateId }: LimitTemplate, templates: LimitTemplate[]): LimitTemplate | undefined {
  if (Number(templateId) !== limitTemplates.otherPersons) return undefined;
  // Searches all templates, not just those chosen for the package, and finds nothing if the bank
  // didn't send this one.
  return templates.find((template) => Number(template.templateId) === limitTemplates.persons);
}

/**
 * Looks a table up backwards: returns the first name whose list contains the id.
 */
function findEntry(table: Record<string, number[]>, id: number): [string, number[]] | undefined {
  return Object.entries(table).find(([, ids]) => ids.includes(id));
}
