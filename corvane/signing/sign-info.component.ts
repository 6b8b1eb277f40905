import { Directive, Type } from '@angular/core';

/** The base of what forms show of themselves on the signing screen. */
@Directive()
export class SignInfoComponent {}

/** A form's own block on the signing screen, and what it is filled with. */
export interface SignInfo<TData = unknown> {
  component: Type<SignInfoComponent & { init(data: TData): void }>;
  data: TData;
}
