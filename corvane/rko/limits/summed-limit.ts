import { PackageLimitDto } from '../rko-package-info.model';

/** Several limits of one kind taken together. */
export interface SummedLimit extends Pick<PackageLimitDto, 'limit' | 'limitType' | 'rest' | 'optionId'> {
  used: string;
  /** These are the figures of an option. */
  isOption: boolean;
}
