/*
 * Holds the Spanish terms of use of a Muslim matchmaking service as plain data, with no logic of
 * its own. Sections run in reading order, and each carries a heading and a list of clauses whose
 * content is one unbroken paragraph. Facts about the publisher, host, contact details and mediator
 * are left as double-brace tokens, and nothing here replaces them, so the array is a template
 * rather than finished text. The import is type-only and erased at compile time, which leaves the
 * module without a runtime dependency.
 */
import type {LegalSection} from '../legalText'

/**
 * Tokens occur in section titles, clause titles and content: section 5 has {{displayDomain}} in
 * its heading and again in 5.1, so filling content alone would leave raw braces on screen. The
 * LegalSection[] annotation checks shape, not wording, so a misspelt token still compiles.
 * Numbering is typed by hand: section 4 cites "artículo 11" and clause 7.1 cites "artículo 14", so
 * inserting a section means renumbering later titles and both references. A section with a single
 * clause gives it an empty title, while sections 5 to 9 number theirs, as in 9.1 to 9.4.
 */
export const text: LegalSection[] = [
  {
    title: '1. Información legal',
    data: [
      {
        title: '',
        content:
          'El sitio {{site}} y su aplicación, llamados en conjunto {{displayDomain}}, son editados por {{name}} ({{form}}, con un capital de {{capital}}), {{street}}, {{town}}, inscrita con la referencia {{register}}. Los aloja {{hostName}}, {{hostAddress}}. El servicio de atención al cliente responde por el formulario de contacto de la aplicación, por correo postal y por teléfono: {{phone}}.',
      },
    ],
  },
  {
    title: '2. Objeto',
    data: [
      {
        title: '',
        content:
          '{{displayDomain}} pone en contacto a personas musulmanas solteras que buscan una relación seria con vistas al matrimonio. Estas condiciones explican qué le ofrece el Servicio, cuánto cuesta y a qué se compromete cada parte. La Sociedad no es una agencia matrimonial: usted elige con quién habla y no se le promete ningún encuentro.',
      },
    ],
  },
  {
    title: '3. Definiciones',
    data: [
      {
        title: '',
        content:
          'En estas condiciones, "Sociedad" designa a {{name}}; "Sitio", el sitio {{site}}; "Aplicación", la aplicación {{brand}} para Android e iOS; "Servicio", todo lo que {{displayDomain}} ofrece en el Sitio y en la Aplicación; "Miembro", toda persona que ha abierto una cuenta; "Perfil", las fotos, respuestas y textos con los que se presenta un Miembro; "Contenido", todo lo que un Miembro publica o envía; "Suscripción", el acceso de pago por un periodo determinado; "Extra", una compra única que no se renueva; "Tienda", el App Store de Apple o Google Play.',
      },
    ],
  },
  {
    title: '4. Ámbito, aceptación y modificación',
    data: [
      {
        title: '',
        content:
          'Usted acepta estas condiciones al crear su cuenta. Se aplican a cada uso de {{displayDomain}} y pueden consultarse siempre en la Aplicación. La Sociedad puede modificarlas. Le avisará de todo cambio importante con al menos treinta (30) días de antelación, y usted podrá entonces cerrar su cuenta sin coste según el artículo 11. Un periodo ya pagado sigue sujeto a las condiciones del día de su compra.',
      },
    ],
  },
  {
    title: '5. Registro y perfil en {{displayDomain}}',
    data: [
      {
        title: '5.1. Registro en {{displayDomain}}',
        content:
          'El registro es gratuito y está reservado a quienes tengan dieciocho (18) años o más, con una (1) cuenta por persona. Usted indica su sexo, nombre, fecha de nacimiento, origen, ciudad y un medio de contacto, y después completa su Perfil. La Sociedad puede pedirle una foto, la confirmación de su correo electrónico o de su número, o una verificación de su rostro. Las fotos y los textos del Perfil se moderan. El registro y el acceso a través de una VPN pueden ser rechazados.',
      },
      {
        title: '5.2. Sus credenciales',
        content:
          'Usted accede con su correo electrónico o su número de teléfono y una contraseña, o con una cuenta de Google, Apple o Facebook. Estas credenciales, como los códigos que recibe, son personales: no se las dé a nadie. Si cree que otra persona las conoce, cambie su contraseña y avise enseguida a atención al cliente.',
      },
    ],
  },
  {
    title: '6. Los servicios',
    data: [
      {
        title: '6.1. Servicios gratuitos',
        content:
          'Sin pagar, puede crear un Perfil; añadir fotos; descubrir y visitar Perfiles; buscar con los criterios básicos; enviar un número limitado de invitaciones; recibirlas; bloquear o denunciar a un Miembro; y escribir a atención al cliente desde la Aplicación o a {{contactMail}}. Lo gratuito no es igual para mujeres y hombres, y algunas funciones están limitadas a un número de usos al día. La Aplicación le indica estos límites.',
      },
      {
        title: '6.2. Servicios de pago',
        content:
          'Según el plan, una Suscripción a {{displayDomain}} añade conversaciones ilimitadas con sus contactos; invitaciones y visitas ilimitadas; la búsqueda avanzada; la vuelta a un Perfil que dejó pasar; Boosts y Superinvitaciones cada mes; y una insignia. El contenido de cada plan se muestra antes de la compra. Una llamada de voz solo es posible si ambos Miembros la han aceptado. Cuatro (4) Extras se venden aparte: el Boost hace su Perfil más visible durante veinticuatro (24) horas; la Superinvitación pasa por delante de las demás; la Segunda oportunidad le devuelve a un Perfil; el modo Incógnito solo muestra su Perfil a los Miembros a quienes usted se ha dirigido.',
      },
    ],
  },
  {
    title: '7. Sus obligaciones en {{displayDomain}}',
    data: [
      {
        title: '7.1. Normas de conducta',
        content:
          'A {{displayDomain}} se viene para encontrar a la persona con quien casarse, y cada cual debe poder confiar en quienes conoce aquí. Por eso usted se compromete a decir la verdad sobre su identidad, su edad, su estado civil y sus hijos; a mantener su Perfil al día; a publicar solo fotos suyas y recientes; y a usar su cuenta en persona, sin prestarla, venderla ni compartirla. Se compromete a tratar a cada Miembro con respeto, sean cuales sean su origen, su corriente o su manera de practicar. Una negativa, un silencio o un bloqueo son una respuesta, que no debe eludir con otra cuenta, a través de otra persona ni fuera del Servicio. Está prohibido acosar, amenazar, chantajear, insultar o difamar a nadie; incitar al odio o a la discriminación; enaltecer la violencia o el terrorismo; y captar a personas para un movimiento político o religioso. Está prohibido publicar o enviar desnudos o Contenido sexual; ofrecer o pedir servicios sexuales; mostrar a un menor o buscar el contacto con uno; y proponer un matrimonio forzado, o un matrimonio cuyo fin sea un pago o un permiso de residencia. El Servicio es solo para uso privado. No debe pedir a un Miembro dinero, regalos, datos bancarios ni documentos de identidad, sea cual sea el motivo; ofrecer inversiones, préstamos o empleo; anunciar bienes, servicios u otros sitios; ni enviar el mismo mensaje a un gran número de personas. Su Perfil no debe mostrar su número, su dirección ni sus cuentas en otras redes: facilítelos solo en una conversación, y solo cuando lo desee. Lo que un Miembro le cuenta o le muestra se le confía solo a usted. No debe publicar ni transmitir sus fotos, sus mensajes o el hecho de que está registrado; grabar una llamada o un mensaje de voz; copiar una foto efímera, o una foto difuminada que le haya sido desvelada; ni servirse de lo que ha sabido para localizarlo en su casa, en su trabajo o por medio de su familia sin su acuerdo. Este deber se mantiene cuando la conversación ha terminado y cuando cualquiera de los dos ha dejado el Servicio. No debe entorpecer el funcionamiento del Servicio. En particular, no debe recopilar Perfiles, a mano o con un programa; usar un robot o una versión modificada de la Aplicación; difundir programas o enlaces maliciosos; intentar entrar en la cuenta de otra persona o en los sistemas de la Sociedad; eludir un límite diario, un pago o una verificación; aprovechar una prueba gratuita o un código promocional más veces de las que se ofrece; ni registrarse de nuevo tras una exclusión. Debe respetar los derechos de los demás sobre su nombre, su imagen y sus obras, así como la ley del país desde el que usa el Servicio. Usted también tiene parte en su propia seguridad. Tómese el tiempo de conocer a una persona antes de verla; fije la primera cita en un lugar público; diga a alguien cercano adónde va; acuda y regrese por sus propios medios; y no envíe nunca dinero a quien haya conocido en el Servicio, por conmovedora que sea su historia. Desconfíe de quien le apremie a salir de la Aplicación, evite toda llamada o cambie continuamente su relato. La Sociedad nunca pide su contraseña ni un código que usted haya recibido, y quien lo haga en su nombre es un impostor. Si un Miembro incumple estas normas o parece tener menos de dieciocho (18) años, denúncielo desde su Perfil o desde la conversación; también puede bloquearlo en cualquier momento. Las denuncias se hacen de buena fe: acusar en falso a sabiendas es un incumplimiento de estas condiciones. En caso de peligro, llame primero a los servicios de emergencia, pues avisar a la Sociedad no sustituye a una denuncia ante la policía. El incumplimiento de este artículo puede dar lugar a la retirada del Contenido, a una advertencia, o a la limitación, la suspensión o el cierre de su cuenta según el artículo 14, en proporción a su gravedad y a su reiteración. Usted responde del daño que cause a otros Miembros, a terceros o a la Sociedad, que puede poner los hechos en conocimiento de las autoridades cuando la ley lo exija o lo permita.',
      },
      {
        title: '7.2. Su Contenido y su difusión',
        content:
          'Su Contenido sigue siendo suyo y usted responde de él. Autoriza gratuitamente a la Sociedad a almacenarlo, redimensionarlo, difuminarlo y mostrarlo en la medida en que el Servicio lo requiera y mientras figure en él; no se usa en ningún anuncio sin su acuerdo. Los demás Miembros ven su Perfil según sus ajustes, y sus mensajes se dirigen solo a su destinatario. La moderación puede rechazar o retirar un Contenido contrario a estas condiciones y leer una conversación denunciada. Una foto difuminada o efímera es más difícil de copiar, pero quien la ve siempre puede fotografiar su pantalla.',
      },
    ],
  },
  {
    title: '8. Precios y pago',
    data: [
      {
        title: '8.1. Precios',
        content:
          'El precio con impuestos, la duración y las condiciones de renovación se muestran antes de cada compra. Un precio por día o por mes sirve para comparar los planes: el periodo elegido se abona en un (1) solo pago. Un código promocional o una prueba gratuita valen en las condiciones anunciadas con ellos. Una nueva tarifa no afecta a un periodo ya pagado y se le comunica antes de aplicarse a una renovación.',
      },
      {
        title: '8.2. Pagar en {{displayDomain}}',
        content:
          'Usted paga con su cuenta de una Tienda o, cuando se le ofrece esta opción, con tarjeta a través de Stripe (https://stripe.com). El número completo y el código de seguridad de su tarjeta van directamente a ese proveedor. La Sociedad solo conserva el justificante de la compra y, en el caso de una tarjeta, un identificador que sirve para las renovaciones, hasta un (1) año después del fin de la Suscripción.',
      },
    ],
  },
  {
    title: '9. Duración, renovación y cancelación de las suscripciones',
    data: [
      {
        title: '9.1. Contratación',
        content:
          'La Suscripción comienza al confirmarse el pago. Si empieza con una prueba gratuita, se cobra al terminar la prueba, salvo que la haya cancelado al menos veinticuatro (24) horas antes.',
      },
      {
        title: '9.2. Duración',
        content:
          'La Suscripción dura el periodo elegido, la use o no. Su vencimiento figura en los ajustes de la Aplicación.',
      },
      {
        title: '9.3. Renovación tácita',
        content:
          'Salvo cancelación, la Suscripción se renueva a su vencimiento por el periodo y al precio anunciados en la compra. Los Extras no se renuevan nunca.',
      },
      {
        title: '9.4. Cobro automático y cancelación',
        content:
          'Cada renovación se carga en el mismo medio de pago. Puede detenerla hasta veinticuatro (24) horas antes del vencimiento, y conserva sus ventajas hasta el final del periodo pagado. Si compró en una Tienda, desactive la renovación en las suscripciones de su cuenta de Apple o de Google. Si pagó con tarjeta, cancele en los ajustes de la Aplicación y siga, en un plazo de veinticuatro (24) horas, el enlace que recibirá por correo electrónico; sin este paso la cancelación no queda registrada. Si tiene dificultades, escriba a {{contactMail}}. Desinstalar la Aplicación no cancela nada.',
      },
    ],
  },
  {
    title: '10. Derecho de desistimiento',
    data: [
      {
        title: '',
        content:
          'Conforme al artículo L. 221-18 del Código de Consumo francés, puede desistir de una compra en un plazo de catorce (14) días sin indicar el motivo. Envíe a atención al cliente una declaración clara con su nombre, el correo de su cuenta, la compra y su fecha. Se le reembolsará en catorce (14) días por el mismo medio de pago; si pidió que el Servicio empezara de inmediato, podrá descontarse la parte ya prestada. Para una compra en una Tienda, pida el reembolso a Apple o a Google.',
      },
    ],
  },
  {
    title: '11. Suspensión y eliminación de la cuenta',
    data: [
      {
        title: '',
        content:
          'En los ajustes puede suspender su cuenta, lo que oculta su Perfil hasta que vuelva a conectarse, o eliminarla. Tras la eliminación, sus datos se borran en los plazos de la carta de privacidad; si vuelve poco después, la cuenta puede reactivarse. La suspensión no prolonga una Suscripción ni detiene su renovación. Cancele su Suscripción antes de irse, sobre todo si la contrató en una Tienda, donde la Sociedad no puede detenerla por usted.',
      },
    ],
  },
  {
    title: '12. Disponibilidad y responsabilidad',
    data: [
      {
        title: '',
        content:
          'La Sociedad procura que {{displayDomain}} esté disponible a todas horas, puede interrumpirlo por mantenimiento y pedirle que actualice la Aplicación. Responde de la correcta prestación del Servicio y de la garantía legal de conformidad; nada de lo aquí dispuesto reduce sus derechos como consumidor. No comprueba el estado civil ni los antecedentes de los Miembros, y un número o un rostro verificados no garantizan su sinceridad. Retira con prontitud el Contenido manifiestamente ilícito que se le denuncia. Los encuentros tienen lugar por iniciativa suya. Las llamadas de voz no permiten contactar con los servicios de emergencia.',
      },
    ],
  },
  {
    title: '13. Propiedad intelectual y datos personales',
    data: [
      {
        title: '',
        content:
          'El nombre {{brand}}, sus logotipos, textos, dibujos, programas y su base de datos pertenecen a la Sociedad o a sus licenciantes; solo puede usarlos para sus necesidades personales. La Sociedad es la responsable del tratamiento de sus datos. Su origen y su práctica religiosa son datos sensibles, que solo se tratan con su consentimiento explícito. La carta de privacidad explica qué se recoge, quién lo recibe, cuánto tiempo se conserva y cómo ejercer sus derechos.',
      },
    ],
  },
  {
    title: '14. Resolución por la Sociedad',
    data: [
      {
        title: '',
        content:
          'Si incumple estas condiciones, la Sociedad puede advertirle, o limitar, suspender o cerrar su cuenta, según la gravedad de los hechos. Actúa sin preaviso cuando lo exige la seguridad de otras personas. Le comunica sus motivos, que usted puede impugnar ante atención al cliente.',
      },
    ],
  },
  {
    title: '15. Ley aplicable y litigios',
    data: [
      {
        title: '',
        content:
          'Estas condiciones se rigen por el derecho francés, sin privarle de las normas imperativas que protegen a los consumidores en su país de residencia. Si una cláusula es nula, las demás se mantienen. En caso de desacuerdo, diríjase primero a atención al cliente. A falta de solución, puede acudir gratuitamente al mediador de consumo, {{mediator}}, o al tribunal competente, incluido el de su domicilio.',
      },
    ],
  },
]
