import { assertArray } from 'corvane/core/utils/array.utils';
import type { MccDictionaryDto, MccDto, MccSphereDto } from 'corvane/sbp-b2b/data/sbp-service.dto';

/** What trade points can deal in, in the bank's order. */
export class MccDictionary {
  readonly spheres: MccSphereDto[];

  constructor(dto?: MccDictionaryDto | null) {
    this.spheres = assertArray(dto?.sbpMccDicElement);
  }

  findSphere(name?: string | null): MccSphereDto | undefined {
    return this.spheres.find(({ businessCat }) => businessCat === name);
  }

  /** The same code may stand in several spheres: the first one describes it. */
  describe(code?: string | null): string {
    const found = this.spheres.flatMap(({ data }) => assertArray(data)).find(({ mcc }) => mcc === code);
    return found?.mccText ?? '';
  }

  /** The first sphere in which the company works by its registration. */
  findOwnSphere(): MccSphereDto | undefined {
    return this.spheres.find(({ data }) => assertArray(data).some(isOwn));
  }
}

export function isOwn({ mccOkved }: MccDto): boolean {
  return String(mccOkved) === 'true';
}
