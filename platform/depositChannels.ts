/*
 * Holds the deposit channels as fixed data, each made of shared defaults and its own differences.
 * Channels of an outside service start from `outside`, which adds the `method`; the others start
 * from `common`. Later fields win, so a channel's own values have to stand after the spread.
 */
import { DepositAmountMode, DepositType, ThirdPartySendMethod } from '@/core/constants'

const { BANK, ONLINEPAY, WEIXIN, ALIPAY, QUICKPASS, ALIPAYPASSWORD, ONLINEBANK, USDT, GOUBAO } = DepositType
const { Normal, AutoDecimal, UNITS_DIGIT_NOT_ZERO } = DepositAmountMode
const { GET, POST, QRCODE, SHOW_BANK_PAGE } = ThirdPartySendMethod

/**
 * The default minimum. A channel can ask for more, as the one with ID 6 does with 500, so its own
 * `MinDeposit` is the one that counts.
 */
export const MIN_DEPOSIT = 100

const common = {
  BankType: BANK as DepositType,
  BankCode: 'ICBC',
  IsThirdParty: false,
  IsPersonal: true,
  MinDeposit: MIN_DEPOSIT,
  MaxDeposit: 5000,
  FeeRate: 0,
  GenerateAmountMode: Normal as DepositAmountMode,
  FixedAmount: '',
  ChooseBank: false,
  SupportBanks: {} as Record<string, string>,
}

/** A channel of an outside payment service; `method` opens the service's page. */
const outside = (method: ThirdPartySendMethod) => ({ ...common, BankCode: '', IsThirdParty: true, method })

/** All deposit channels as the client gets them. */
export const depositChannels = [
  { ...common, ID: 1, AccountType: ONLINEBANK, FeeRate: 0.35, MaxDeposit: 50_000 },
  { ...common, ID: 2, AccountType: USDT },
  { ...outside(GET), ID: 3, AccountType: GOUBAO, FeeRate: 0.5 },
  {
    ...outside(POST),
    ID: 4,
    AccountType: ONLINEPAY,
    ChooseBank: true,
    SupportBanks: { ICBC: '工商银行', CCB: '建设银行', CMB: '招商银行' },
  },
  { ...outside(QRCODE), ID: 5, AccountType: WEIXIN, GenerateAmountMode: UNITS_DIGIT_NOT_ZERO },
  { ...outside(SHOW_BANK_PAGE), ID: 6, AccountType: WEIXIN, MinDeposit: 500, MaxDeposit: 20_000 },
  {
    ...common,
    ID: 7,
    AccountType: ALIPAY,
    IsPersonal: false,
    FeeRate: 1.5,
    GenerateAmountMode: AutoDecimal,
    FixedAmount: '100,300,500,1000,5000',
  },
  { ...common, ID: 8, AccountType: ALIPAYPASSWORD, BankType: ALIPAYPASSWORD },
  { ...outside(GET), ID: 9, AccountType: QUICKPASS, FixedAmount: '200,500,1000' },
]

/**
 * Follows the list by itself. Only channels made by `outside` set a `method`, so code has to allow
 * for its absence.
 */
export type DepositChannel = (typeof depositChannels)[number]
