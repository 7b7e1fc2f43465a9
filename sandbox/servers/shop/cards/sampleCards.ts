/*
 * Fills the shop with sample card openings and recharges, and puts some of the cards into other
 * states. The two factories take the sample's own values and return a function that builds the
 * bill once it is given a clerk. Card types, cars and packages are looked up by id at that moment,
 * so they must exist by then. The steps and recharges look up cards that the openings create:
 * card-5 is opened at 10:45, activated at 10:46 and recharged at 11:20, and that order has to
 * hold.
 */
import dayjs from 'dayjs'
import { cents, type Clerk, handledBy, numbered, ofCar, paidBy, sampleBill, sampleDraft, sampleStep } from '../books'
import { activate, setDisabled } from './cardCentre'
import { cardById, CardState } from './cards'
import { cardTypeById } from './cardTypes'
import { cardOpenings } from './openings'
import { packageById } from './packages'
import { cardRecharges } from './recharges'

/** Makes the card "card-1", numbered "VIP8801", and so on. A type that needs a car is bound to this one. */
const opening =
  (number: number, plate: string, type: number, way = '微信') =>
  ({ person, at }: Clerk) => {
    const ID = `opening-${number}`
    const { cardtype, items, parts } = cardTypeById(`card-type-${type}`)
    // The type's ID is renamed and the initial values are taken out, so the remaining terms can be
    // spread into the master without bringing in a foreign ID.
    const { ID: CardTypeID, InitMoney, InitIntegral, InitPass, ...terms } = cardtype
    const car = ofCar(plate)
    const BeginDate = dayjs(at).format('YYYY-MM-DD')
    // A type without ValidMonth gives an empty end date, which the card's lines share. With 12
    // months, an opening on 2024-03-05 ends on 2025-03-05.
    const EndDate = terms.ValidMonth ? dayjs(at).add(terms.ValidMonth, 'month').format('YYYY-MM-DD') : ''
    const dated = (lines: object[]) => lines.map((line) => ({ ...line, StartDate: BeginDate, EndDate, FlagOld: 1 }))
    const commission = cents(terms.StandardSalePrice * terms.SellerPerfTypeVal)
    // The bill's own ID and CardID come after the spreads so that nothing spread in can replace
    // them.
    const master = {
      ...terms,
      ...handledBy(person),
      ...paidBy(way, terms.StandardSalePrice),
      ID,
      ClientID: car.ClientID,
      CardID: `card-${number}`,
      CardCode: `VIP${8800 + number}`,
      CardTypeID,
      CardPass: InitPass,
      BeginDate,
      EndDate,
      IncCardMoney: InitMoney,
      IncCardIntegral: InitIntegral,
      ExtraCardIntegral: 0,
      SellerNormPerf: commission,
      SellerActualPerf: commission,
    }
    return {
      master,
      cardItems: numbered(ID, 'item', dated(items)),
      cardParts: numbered(ID, 'goods', dated(parts)),
      cardPackages: [],
      cardCars: numbered(ID, 'car', terms.FlagCardCar ? [car] : []),
      Accounts: [],
    }
  }

sampleBill(cardOpenings, [395, '11:00', 2], opening(1, '浙A8K21F', 1))
sampleBill(cardOpenings, [70, '11:00', 2], opening(2, '浙A8K21F', 2))
sampleBill(cardOpenings, [65, '15:00', 1], opening(3, '浙A0Q935', 3, '银行转账'))
sampleBill(cardOpenings, [28, '16:30', 4], opening(4, '浙A5T668', 4, '支付宝'))
sampleBill(cardOpenings, [0, '10:45', 1], opening(5, '浙A4B390', 2))
sampleBill(cardOpenings, [50, '12:10', 2], opening(6, '浙A6E951', 1))
sampleBill(cardOpenings, [80, '13:20', 4], opening(7, '沪C82J16', 1, '现金'))
sampleBill(cardOpenings, [2, '17:40', 2], opening(8, '浙A3Z881', 1))
sampleDraft(cardOpenings, [1, '15:10', 2], opening(9, '浙A7Y625', 4))

sampleStep([12, '09:00', 1], (clerk) => setDisabled(cardById('card-7'), true, clerk))
// The card is first put back to awaiting activation, so that activate has a waiting card to work
// on.
sampleStep([0, '10:46', 1], (clerk) => {
  cardById('card-5').card.FlagState = CardState.awaitsActivation
  activate(cardById('card-5'), clerk)
})
sampleStep([2, '17:41', 2], () => (cardById('card-8').card.FlagState = CardState.awaitsActivation))

/**
 * The money before the recharge is passed in by hand and must follow the samples: the first starts
 * at 3000 and adds 500, so the second is given 3500.
 */
const recharge =
  (number: number, BeforeCardMoney: number) =>
  ({ person }: Clerk) => {
    const ID = `recharge-${number}`
    // The card's ID becomes CardID, since the bill has an ID of its own.
    const { ID: CardID, ...card } = cardById('card-5').card
    const { ID: PackageID, PackageCode, PackageName, PackageMoney } = packageById('package-2')
    const twice = {
      PackageID,
      PackageCode,
      PackageName,
      Amount: 2,
      TaxInPrice: PackageMoney,
      TaxInMoney: 2 * PackageMoney,
    }
    // The customer pays the 500 of stored value plus both packages, while IncCardMoney below stays
    // at 500 because the packages are added as contents.
    const money = paidBy('微信', cents(500 + twice.TaxInMoney))
    return {
      master: {
        ...card,
        ...handledBy(person),
        ...money,
        ID,
        CardID,
        BeforeCardMoney,
        IncCardMoney: 500,
        IncCardIntegral: 0,
      },
      cardItems: [],
      cardParts: [],
      cardPackages: numbered(ID, 'package', [{ ...twice, FlagNoLimit: 0, FlagOld: 0, StartDate: '', EndDate: '' }]),
      cardCars: [],
      Accounts: [],
    }
  }

sampleBill(cardRecharges, [0, '11:20', 1], recharge(1, 3000))
sampleDraft(cardRecharges, [0, '11:40', 1], recharge(2, 3500))
