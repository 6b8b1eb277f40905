/** What a bank guarantee is for. The advance is known to the app alone: the bank has a mark for it. */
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
