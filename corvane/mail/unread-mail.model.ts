import { assertArray } from 'corvane/core/utils/array.utils';

export interface UnreadMailDto {
  count?: number | string;
  id?: string | string[];
  message?: UnreadMail | UnreadMail[];
}

export interface UnreadMail {
  id: string;
  /** The user must read the letter before anything else. */
  requiredReading: boolean | string;
}

/** The letters from the bank that the user hasn't read yet. */
export class UnreadMailModel {
  Count: number;
  Ids: string[];
  UnreadMails: UnreadMail[];

  constructor(dto?: UnreadMailDto | null) {
    this.Count = Number(dto?.count ?? 0);
    this.Ids = assertArray(dto?.id).map(String);
    this.UnreadMails = assertArray<UnreadMail>(dto?.message);
  }

  /** A copy without one letter, which has been read. */
  without(id: string): UnreadMailModel {
    const rest = new UnreadMailModel();
    rest.Ids = this.Ids.filter((other) => other !== id);
    rest.Count = Math.max(0, this.Count - 1);
    rest.UnreadMails = this.UnreadMails.filter((mail) => mail.id !== id);
    return rest;
  }
}
