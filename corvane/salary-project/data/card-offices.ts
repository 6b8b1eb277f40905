/** The name of the service, in the directory of offices, that marks those which hand out cards. */
export const cardOffices = 'Корпоративные карты';
