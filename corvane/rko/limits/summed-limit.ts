import { PackageLimitDto } from '../rko-package-info.model';

/** Several limits of one kind taken together. */
export interface SummedLimit extends Pick<PackageLimitDto, 'limit' | 'limitType' | 'rest' | 'optionId'> {
  used: string;
  /** Whether the figures belong to an option. */
  isOption: boolean;
}
