import { latest } from '@shared/helpers/async'
import type { Operation } from '@shared/server/actions'
import { ref } from 'vue'
import type { Figure } from '../core/records'
import type { ListRequest } from '../core/server/listRequest'
import type { WholeReply } from '../core/server/staffServer'

/** For a list whose every page comes with a figure over all of them. */
export function useFigureOverPages<Row>(load: Operation<ListRequest, WholeReply<Row>>) {
  const figure = ref<Figure>()
  const ask = latest(load)

  async function loadPage(request: ListRequest) {
    const { msg, data } = await ask(request)
    figure.value = msg
    return data ?? []
  }
  return { figure, loadPage }
}
