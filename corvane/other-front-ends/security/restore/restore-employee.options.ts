import { Type } from '@angular/core';

export interface RestoreEmployeeOptions {
  /** The application's page for restoring access. */
  component: Type<unknown>;
}
