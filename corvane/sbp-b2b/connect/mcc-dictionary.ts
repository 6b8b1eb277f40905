import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import type { MccDictionaryDto, MccDto, MccSphereDto } from 'corvane/sbp-b2b/data/sbp-service.dto';

/** The activities of trade points, in the bank's order. */
export class MccDictionary {
  readonly spheres: MccSphereDto[];

  constructor(dto?: MccDictionaryDto | null) {
    this.spheres = assertArray(dto?.sbpMccDicElement);
  }

  findSphere(name?: string | null): MccSphereDto | undefined {
    return this.spheres.find(({ businessCat }) => businessCat === name);
  }

  /** A code may belong to several spheres; its description comes from the first one. */
  describe(code?: string | null): string {
    const found = this.spheres.flatMap(({ data }) => assertArray(data)).find(({ mcc }) => mcc === code);
    return found?.mccText ?? '';
  }

  /** The first sphere that matches the company's registered activities. */
  findOwnSphere(): MccSphereDto | undefined {
    return this.spheres.find(({ data }) => assertArray(data).some(isOwn));
  }
}

export function isOwn({ mccOkved }: MccDto): boolean {
  return isSet(mccOkved);
}
