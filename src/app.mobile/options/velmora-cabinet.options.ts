import type { CabinetOptions } from './initialize-cabinet-options';
import { velmoraProductOptions } from './velmora-products.options';

export const velmoraCabinetOptions: CabinetOptions = { products: velmoraProductOptions };
