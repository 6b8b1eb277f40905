import { assertArray } from 'corvane/core/utils/array.utils';

export interface UnreadMailDto {
  count?: number | string;
  id?: string | string[];
}

/** Which letters of the bank nobody has read yet. */
export class UnreadMailModel {
  Count: number;
  Ids: string[];

  constructor(dto?: UnreadMailDto | null) {
    this.Count = Number(dto?.count ?? 0);
    this.Ids = assertArray(dto?.id);
  }
}
