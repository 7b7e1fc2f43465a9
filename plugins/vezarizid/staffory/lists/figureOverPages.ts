import { latest } from '@shared/helpers/async'
import type { Operation } from '@shared/server/actions'
import { ref } from 'vue'
import type { Figure } from '../core/records'
import type { ListRequest } from '../core/server/listRequest'
import type { WholeReply } from '../core/server/staffServer'

/** For a list whose every page comes with a figure over all of them. Unknown until a new question is answered. */
export function useFigureOverPages<Row>(load: Operation<ListRequest, WholeReply<Row>>) {
  const figure = ref<Figure>()
  const ask = latest(load)
  let question = ''

  async function loadPage(request: ListRequest) {
    const before = question
    question = JSON.stringify(request.conditionalModel)
    if (question !== before) figure.value = undefined
    const { msg, data } = await ask(request)
    figure.value = msg ?? null
    return data ?? []
  }
  return { figure, loadPage }
}
