import { register } from '../../core/world'
import { BareReply, shopActions } from './server'

/** What the apps keep on the server, such as the menu arrangements, by path and name. */
const files = register<unknown>()

shopActions({
  YY05003: ({ Path, FileName }) => new BareReply(files.get(`${Path}/${FileName}`) ?? {}),
  TY05002: ({ Path, FileName, Content }) => void files.set(`${Path}/${FileName}`, Content),
})
