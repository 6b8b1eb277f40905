/*
 * Gathers the rules and settings of the neighbouring modules under one class, so that a form needs
 * a single import. The class has no logic: its static members are read from the modules once, when
 * this module is loaded, and hold the same functions. A module that imported this class back could
 * therefore be read before its exports are set. Some members are ready validators, others are
 * factories that have to be called first, and a few are plain helpers.
 */
import * as account from './account.validators';
import * as amount from './amount.validators';
import * as choice from './choice.validators';
import * as contact from './contact.validators';
import * as date from './date.validators';
import * as inn from './inn-ogrn.validators';
import * as text from './text.validators';
import * as uin from './uin.validators';
import * as settings from './validation.settings';

/**
 * All rules for form fields in one place, as `customValidators` takes them.
 * An empty value passes unless the rule says otherwise: only `required` makes the user fill in a field.
 */
export class ValidationService {
  // Settings
  static readonly passwordDefaultMinimumLength = settings.passwordDefaultMinimumLength;
  /**
   * readonly binds the compiler alone. Replacing a member at run time, as a test spy does, leaves
   * the function in its own module as it was.
   */
  static readonly passwordMaximumLength = settings.passwordMaximumLength;
  static readonly passwordAllowedCharacters = settings.passwordAllowedCharacters;
  static readonly regexpStorage = settings.regexpStorage;

  // Texts
  static readonly notOnlySpaces = text.notOnlySpaces;
  static readonly minMaxLength = text.minMaxLength;
  /**
   * Takes the prefill length as a function, not as a number.
   */
  static readonly minMaxLengthForPrefillControl = text.minMaxLengthForPrefillControl;
  static readonly minLengthWithMessage = text.minLengthWithMessage;
  /**
   * Belongs on one of the two controls and names the other. Angular doesn't rerun it when the
   * other one changes.
   */
  static readonly maxLengthInTwoControl = text.maxLengthInTwoControl;
  /**
   * This rule and the next three take no arguments but still have to be called. Passed uncalled, a
   * factory would hand Angular a function where null or errors are expected.
   */
  static readonly onlyRuWidthoutDigits = text.onlyRuWidthoutDigits;
  static readonly onlyDigits = text.onlyDigits;
  static readonly flatDisallowSpecialChars = text.flatDisallowSpecialChars;
  static readonly disallowSpecialChars = text.disallowSpecialChars;
  static readonly checkWithoutRu = text.checkWithoutRu;
  /**
   * The text arrives in lower case, so the pattern has to be written in small letters or come with
   * the flag i.
   */
  static readonly validRegExp = text.validRegExp;
  static readonly regexpSelectItem = text.regexpSelectItem;
  static readonly validFirstCapitalLetter = text.validFirstCapitalLetter;
  static readonly validOnlyCapitalWithDigitsAndSigns = text.validOnlyCapitalWithDigitsAndSigns;
  /**
   * Treats null as an error but lets an empty string pass.
   */
  static readonly checkFio = text.checkFio;
  static readonly checkFioInternational = text.checkFioInternational;
  static readonly checkDocNumber = text.checkDocNumber;
  /**
   * A ready validator, passed without a call, like the next one. It refuses an empty field.
   */
  static readonly urlValidator = text.urlValidator;
  static readonly KwIdpClientId = text.KwIdpClientId;

  // Choices, comparisons, conditions and files
  static readonly addressValidator = choice.addressValidator;
  /**
   * The third argument becomes the key of the error: with 'swift' the answer is { swift: true }.
   */
  static readonly checkAutocomplteItems = choice.checkAutocomplteItems;
  /**
   * Can write to its control: a required select with one option gets that option as its value.
   */
  static readonly selectOptions = choice.selectOptions;
  static readonly groundListEmptyValidator = choice.groundListEmptyValidator;
  static readonly statListEmptyValidator = choice.statListEmptyValidator;
  static readonly checkForTrue = choice.checkForTrue;
  static readonly checkConditions = choice.checkConditions;
  /**
   * Takes the other control itself, where maxLengthInTwoControl takes a name.
   */
  static readonly getControlCompareValidator = choice.getControlCompareValidator;
  /**
   * Ignores grouping, so '40702 810' counts as a repeat of '40702810'.
   */
  static readonly uniqueValue = choice.uniqueValue;
  static readonly isOnlyOneFile = choice.isOnlyOneFile;
  /**
   * Files marked with IsRemove don't count, here as in isOnlyOneFile.
   */
  static readonly maxCountFiles = choice.maxCountFiles;

  // Amounts and counts
  static readonly minAmountWageFund = amount.minAmountWageFund;
  static readonly minAmountCashOrder = amount.minAmountCashOrder;
  /**
   * The minimum itself fails: '0' is refused by default, and so is an empty field.
   */
  static readonly minAmountPay = amount.minAmountPay;
  static readonly minNumber = amount.minNumber;
  static readonly maxNumber = amount.maxNumber;
  static readonly positiveNumberValidatior = amount.positiveNumberValidatior;
  /**
   * Returns no validator but two of them and init, which has to be called with both controls.
   */
  static readonly checkMoreOrEqual = amount.checkMoreOrEqual;
  static readonly checkRatingQty = amount.checkRatingQty;
  static readonly minAmountCashback = amount.minAmountCashback;
  static readonly maxAmountCashback = amount.maxAmountCashback;
  static readonly checkAccMinAmount = amount.checkAccMinAmount;
  static readonly checkInitialInstalmentPossibleValuesAmount = amount.checkInitialInstalmentPossibleValuesAmount;

  // INN and OGRN
  static readonly chekInn10 = inn.chekInn10;
  static readonly chekInn12 = inn.chekInn12;
  static readonly checkValidInn = inn.checkValidInn;
  static readonly innValidator = inn.innValidator;
  static readonly bankInnValidator = inn.bankInnValidator;
  static readonly innValidatorType1 = inn.innValidatorType1;
  static readonly inn12Validator = inn.inn12Validator;
  static readonly ogrnValidator = inn.ogrnValidator;

  // Accounts, BIC and cards
  static readonly getAccBikSumSimpleValidatorFunction = account.getAccBikSumSimpleValidatorFunction;
  static readonly getValidatorAcc = account.getValidatorAcc;
  static readonly getValidatorBik = account.getValidatorBik;
  static readonly checkBik = account.checkBik;
  static readonly P2PcheckLuhn = account.P2PcheckLuhn;
  static readonly checkAccId = account.checkAccId;
  static readonly checkAccCorrCardAcc = account.checkAccCorrCardAcc;
  static readonly checkAccOpeningDate = account.checkAccOpeningDate;
  static readonly checkAccCurrency = account.checkAccCurrency;
  static readonly checkAccByMask = account.checkAccByMask;
  static readonly checkRubAccCurrencyForRegularPayments = account.checkRubAccCurrencyForRegularPayments;
  static readonly checkResidentAccForRegularPayments = account.checkResidentAccForRegularPayments;
  static readonly isBudgetAccountNumber = account.isBudgetAccountNumber;
  static readonly checkAccElectronicCheckbook = account.checkAccElectronicCheckbook;
  static readonly checkCommentElectronicCheckbook = account.checkCommentElectronicCheckbook;
  static readonly checkAcceptanceCorrAccountConto = account.checkAcceptanceCorrAccountConto;
  static readonly isRecipientExsit = account.isRecipientExsit;

  // Payment identifiers and KBK
  static readonly checkCommonParams = uin.checkCommonParams;
  /**
   * Answers true or false and is no validator. It expects the length and the digits to be checked
   * beforehand.
   */
  static readonly checkUipHashSum = uin.checkUipHashSum;
  /**
   * Lets an empty field pass, unlike the method of the same name in UinUipValidator.
   */
  static readonly checkUip = uin.checkUip;
  static readonly kbkTamozhValue = uin.kbkTamozhValue;

  // Dates
  static readonly cheCashDate = date.cheCashDate;
  static readonly checkDulDate = date.checkDulDate;
  static readonly checkDocDate = date.checkDocDate;
  static readonly checkDate = date.checkDate;
  /**
   * Passed without a call and lets today pass, whereas checkBeforeDate is a factory whose
   * validator refuses today.
   */
  static readonly checkFutureDate = date.checkFutureDate;
  static readonly checkYoungEmployeeAge = date.checkYoungEmployeeAge;
  static readonly checkIsDateStringFormatCorrect = date.checkIsDateStringFormatCorrect;
  /**
   * An empty date fails unless the fourth argument is true.
   */
  static readonly checkIsDateBetweenMinAndMax = date.checkIsDateBetweenMinAndMax;
  static readonly checkIsDateBetweenMinAndMaxWithMessage = date.checkIsDateBetweenMinAndMaxWithMessage;
  static readonly checkIsDateNotEqualAnotherDate = date.checkIsDateNotEqualAnotherDate;
  /**
   * Expects two dates in one text, as in '01.02.2026 - 28.02.2026'; a single date fails.
   */
  static readonly checkIsStringDateRangeBetweenMinAndMax = date.checkIsStringDateRangeBetweenMinAndMax;
  static readonly checkBeforeDate = date.checkBeforeDate;

  // Phones, e-mails, passwords and PINs
  static readonly validatePhone = contact.validatePhone;
  static readonly denyEmailLogin = contact.denyEmailLogin;
  static readonly getEmailValidatorFunction = contact.getEmailValidatorFunction;
  /**
   * Ready for use, while the function above makes a validator with a message of the caller's
   * choice.
   */
  static readonly emailValidator = contact.emailValidator;
  /**
   * Accepts a Cyrillic domain unless the second argument is true.
   */
  static readonly getEmailValidatorForChangeEmail = contact.getEmailValidatorForChangeEmail;
  static readonly passwordValidator = contact.passwordValidator;
  /**
   * Ready for use like passwordValidator, so neither is called when a control is set up.
   */
  static readonly pinCodeValidator = contact.pinCodeValidator;
}
