/** The types of bank guarantees. `BgikPrepaid` is not a code of the server: there it is `Bgik` with the flag `isPrepaid`. */
export enum GuaranteeTypes {
  Bgut = 'bgut',
  Bgik = 'bgik',
  BgikPrepaid = 'BgikPrepaid',
  Bgog = 'bgog',
}

const captions: Record<GuaranteeTypes, string> = {
  [GuaranteeTypes.Bgut]: 'Гарантия на участие',
  [GuaranteeTypes.Bgik]: 'Гарантия на исполнение',
  [GuaranteeTypes.BgikPrepaid]: 'Гарантия на исполнение с авансом',
  [GuaranteeTypes.Bgog]: 'Гарантия на обеспечение гарантийных обязательств',
};

export const TypesGuarantee = Object.values(GuaranteeTypes);

export function getGuaranteeTypeCaption(kind?: string): string | undefined {
  return captions[kind as GuaranteeTypes];
}
