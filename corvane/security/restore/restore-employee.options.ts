import { Type } from '@angular/core';

export interface RestoreEmployeeOptions {
  /** The page with which the application restores access. */
  component: Type<unknown>;
}
