import type { FieldSetting } from '@shared/ui/form/fields'

/** A form fetches only the file that holds its own table. */
const family = <Name extends string>(
  load: () => Promise<{ default: Record<Name, FieldSetting[]> }>,
  names: NoInfer<Name>[],
) => names.map((name) => ({ name, load: async () => (await load()).default[name] }))

const TABLES = [
  ...family(
    () => import('./partners'),
    ['client-edit', 'client-link-man', 'supplier/client-edit', 'logistics/client-edit', 'insuranceCompany/client-edit'],
  ),
  ...family(() => import('./masterData'), ['carDetail', 'part-detail', 'service-project-detail']),
  ...family(
    () => import('./trade'),
    [
      'buy-Order',
      'buy-In',
      'buy-In-delmora',
      'buy-In-garviolt',
      'buy-Out',
      'buy-Out-delmora',
      'buy-Out-garviolt',
      'sale-order',
      'sale-out',
      'sale-out-delmora',
      'sale-In',
      'sale-In-delmora',
    ],
  ),
  ...family(
    () => import('./stock'),
    [
      'storage-in',
      'storage-out',
      'get-part',
      'inward-get-part',
      'inventory',
      'ent-request',
      'ent-move-out',
      'ent-move-in',
    ],
  ),
  ...family(
    () => import('./funds'),
    [
      'pay-acc',
      'recv-acc',
      'occur-pay-acc',
      'occur-recv-acc',
      'occur-pay-invoice',
      'occur-recv-invoice',
      'cash-bank-acc-in',
      'cash-bank-acc-out',
      'fee-input',
    ],
  ),
  ...family(() => import('./cards'), ['open-card-bill', 'pay-card-bill']),
  ...family(
    () => import('./repair'),
    [
      'request-bill',
      'request-bill-garviomrev',
      'dispatch-bill',
      'dispatch-bill-garviomrev',
      'settlement-bill',
      'settlement-bill-garviomrev',
      'quickService',
      'quickService-garviomrev',
      'quickService-garviolt',
      'fakeQuickService',
      'serviceChargeback',
      'additional-bill',
    ],
  ),
  ...family(
    () => import('./service'),
    ['service-order-list', 'car-healthy', 'insurance-bill-cl', 'assess-bill', 'wash-bill', 'workShopTab'],
  ),
]

function indexOf(tables: typeof TABLES) {
  const loaders = new Map(tables.flatMap(({ name, load }) => [name, `${name}.json`].map((key) => [key, load] as const)))
  return {
    keys: () => [...loaders.keys()],
    has: (key: string) => loaders.has(key),
    async find(key: string): Promise<FieldSetting[]> {
      const load = loaders.get(key)
      if (!load) throw new Error(`There is no field table "${key}".`)
      return load()
    },
  }
}

/** The default field tables, each under its name with and without ".json". */
export const fieldConfigIndex = indexOf(TABLES)

const SHOP_ONLY = ['assess-bill', 'buy-Order', 'sale-order']

/** The tables that the employee app carries. */
export const staffFieldConfigIndex = indexOf(TABLES.filter(({ name }) => !SHOP_ONLY.includes(name)))
