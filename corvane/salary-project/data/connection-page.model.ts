/*
 * Turns the server's description of the salary project into a model that a page can display
 * without further checks for missing lists. Each list goes through inOrder, which makes it an
 * array and sorts it by priority, and a missing header becomes an empty string.
 */
import { assertArray } from 'corvane/core/utils/array.utils';

interface Ranked {
  priority: number;
}

export interface ConnectionText extends Ranked {
  text: string;
}

export interface ConnectionPossibility extends ConnectionText {
  /** The pictures as Base64. */
  icon: { attach: string }[];
}

export interface ConnectionStep extends ConnectionText {
  title: string;
}

export interface ConnectionPageDto {
  id?: string;
  headerText?: string;
  advantagesEmployee?: ConnectionText[];
  advantagesCompany?: ConnectionText[];
  advantagesSupervisor?: ConnectionText[];
  possibilities?: ConnectionPossibility[];
  connect?: ConnectionStep[];
}

/** The description of the salary project for a company without a contract. */
export class ConnectionPageModel {
  id?: string;
  headerText: string;
  advantagesEmployee: ConnectionText[];
  advantagesCompany: ConnectionText[];
  advantagesSupervisor: ConnectionText[];
  possibilities: ConnectionPossibility[];
  connect: ConnectionStep[];

  constructor(dto: ConnectionPageDto) {
    this.id = dto.id;
    this.headerText = dto.headerText ?? '';
    this.advantagesEmployee = inOrder(dto.advantagesEmployee);
    this.advantagesCompany = inOrder(dto.advantagesCompany);
    this.advantagesSupervisor = inOrder(dto.advantagesSupervisor);
    // Each possibility is copied with its icon field turned into an array, so the objects from the
    // server keep their own icon value.
    this.possibilities = inOrder(dto.possibilities).map((possibility) => ({ ...possibility, icon: assertArray(possibility.icon) }));
    this.connect = inOrder(dto.connect);
  }
}

/**
 * Lower priorities come first, so 3, 1, 2 becomes 1, 2, 3, and items with equal priority keep the
 * server's order. A single object is accepted in place of a list.
 */
function inOrder<T extends Ranked>(list?: T | T[]): T[] {
  return assertArray<T>(list).sort((one, other) => one.priority - other.priority);
}
